namespace CornerOffice.Abilities;

/// <summary>Runs the abilities that act by themselves.</summary>
public sealed class ActivePassiveManager : SingletonBehaviour<ActivePassiveManager>
{
    /// <summary>Whether abilities act one after the other, so that each new one has to wait for its turn.</summary>
    public bool useSequentialMode;

    /// <summary>How many times as fast the cooldowns of a hero's abilities run.</summary>
    public static void SetCoolDownMultiplier(float multiplier, Unit unit)
    {
        if (unit.ControllingPlayer is not { Abilities.ActivePassiveMoveList: { } abilities }) return;
        foreach (var ability in abilities.Moves) ability.CoolDownMultiplier = multiplier;
    }
}
