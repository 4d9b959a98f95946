namespace CornerOffice.States;

/// <summary>A move with several hits. Each limb that is armed uses the next kind of damage.</summary>
public sealed class MultipleDamageDataMovementState : SlowMovementMovementState
{
    public DamageData[] damages = [];

    private int _damageIndex;

    public override DamageData? GetDamageData() => damages[_damageIndex++ % damages.Length];

    protected override IEnumerable<string> FindFaults() =>
        damages.Length == 0 ? base.FindFaults().Append($"{Name} lists no damages") : base.FindFaults();
}
