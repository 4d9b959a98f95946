namespace CornerOffice.Combat;

/// <content>
/// Requests for numbers above units that are hurt or healed. None are shown, because <see cref="EffectsController.MakeDamageNumber"/> does
/// nothing.
/// </content>
public sealed partial class Health
{
    private const float CorpseNumberSeconds = 2;

    /// <summary>The color of the number when a passive with a <c>creditTakerLevel</c> turns a hit into healing.</summary>
    private static readonly Color _stolenCreditColor = new(0.3f, 0.7f, 1);

    private DamageNumber? _currentDamageNumber;

    private void ShowDamageNumber(Damage damage, bool isCreditStolen)
    {
        if (damage.damageAmount == 0 || !Unit.RegisterToLevel || !WasRecentlyAlive(CorpseNumberSeconds)) return;
        var color = damage.owner != null && damage.owner.Faction == FactionType.Hero
            ? damage.owner.Health.Colorizer.DamageNumberColor
            : Color.White;
        MakeDamageNumber((int)damage.damageAmount, isCreditStolen ? _stolenCreditColor : color);
    }

    private void MakeDamageNumber(int number, Color color)
    {
        var position = _character.Position;
        if (_currentDamageNumber != null && _currentDamageNumber.ShouldUpdate(position))
            _currentDamageNumber.UpdateNumber(position, number);
        else _currentDamageNumber = EffectsController.MakeDamageNumber(number, position, color);
    }

    private void ShowHealingNumber(float healing)
    {
        if (!IsHero || !HealthBarManager.HasInstance || healing < 1) return;
        EffectsController.MakeDamageNumber(-(int)healing, Unit.HeadPosition + Vector3.Up * 0.25f, Colorizer.DamageNumberColor);
    }
}
