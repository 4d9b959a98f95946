namespace CornerOffice.Combat;

/// <summary>Hurts the character once after a delay, and removes itself.</summary>
public sealed class DamageAfterTime : Behaviour
{
    private DamageData? _damageData;
    private Health? _health;
    private Hero? _hero;
    private float _delay = 1;

    public void Setup(DamageData data, Health health, float delay, Hero? hero) =>
        (_damageData, _health, _delay, _hero) = (data, health, delay, hero);

    protected override void OnFrame()
    {
        _delay -= Time.Delta;
        if (_delay > 0) return;
        Destroy(this);
        if (_damageData is { } data && _health != null) _health.TakeDamage(data.GetDamageObject(_hero, _health));
    }
}
