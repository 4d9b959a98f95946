namespace CornerOffice.Combat;

/// <summary>Burns its character for a while. The fire itself takes no health.</summary>
public sealed class CharacterOnFire : Behaviour
{
    [Authored] private EffectSoundBank? _catchFire;

    private float _burnTime;

    public bool IsBurning => _burnTime > 0;

    protected override void OnFrame()
    {
        if (IsBurning) _burnTime -= Time.Delta;
    }

    public void StartBurning(float time, Unit? attacker, Unit unit)
    {
        _burnTime = time;
        _catchFire.Play();
    }

    public void StopBurning() => _burnTime = 0;
}
