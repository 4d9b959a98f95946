namespace CornerOffice.Combat;

/// <content>
/// Keys for developers that hurt, heal and protect. In release builds, only Ctrl+G works. It makes all heroes invulnerable, if at most
/// two players play.
/// </content>
public sealed partial class Health
{
    public enum EGodmode
    {
        None,
        IgnoreHits,
        IgnoreDamageOnly,
    }

    private const int MaxPlayersWithGodmode = 2;

    private EGodmode _godmode;

    private void HandleDebugKeys()
    {
        if (IsHero) HandleGodmodeKey();
        if (!Runtime.IsDebug) return;
        if (IsHero) HandleHeroKeys();
        else if (Unit.Faction == FactionType.Enemy && WasReleasedWithControl(Key.Insert)) HurtItself(0.5f * _health);
    }

    private void HandleGodmodeKey()
    {
        var isAsked = Runtime.IsDebug ? Input.WasReleased(Key.G) : WasReleasedWithControl(Key.G);
        if (!isAsked || PlayerManager.PlayerCount > MaxPlayersWithGodmode) return;
        _godmode = _godmode == EGodmode.IgnoreDamageOnly ? EGodmode.None : _godmode + 1;
    }

    private void HandleHeroKeys()
    {
        if (Unit.ControllingPlayerIndex == 0 && WasReleasedWithControl(Key.Home)) HurtItself(1000);
        if (Input.WasPressed(Key.KeypadPlus) || Input.WasPressed(Key.Equals)) ChangeByKey(1);
        if (Input.WasPressed(Key.KeypadMinus) || Input.WasPressed(Key.Minus)) ChangeByKey(-1);
    }

    private void HurtItself(float amount) => TakeDamage(new(Unit, amount, DamageType.Force, null));

    private void ChangeByKey(int points)
    {
        if (!IsAlive) return;
        _health = Mathf.Clamp(MathF.Round(_health + points), 0, _maxHealth);
        ArmRescue();
        RefreshBar();
    }

    private static bool WasReleasedWithControl(Key key) => Input.WasReleased(key) && Input.IsHeld(Key.LeftControl);
}
