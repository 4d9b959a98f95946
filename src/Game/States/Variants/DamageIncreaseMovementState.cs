namespace CornerOffice.States;

/// <summary>Makes a hero's next hits count double, and may heal the hero.</summary>
public sealed class DamageIncreaseMovementState : SlowMovementMovementState
{
    /// <summary>The number of hits that count double.</summary>
    public int numberOfMoves = 1;
    public int healing;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time < slowForTime) character.Torso.Brake(slowAmount);
    }

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        if (character.Unit.ControllingPlayer == null) return;
        if (UnitManager.Instance.GetHero(character.Unit.ControllingPlayerIndex) is not { } hero) return;

        if (ComboCounterManager.CounterOf(hero.Hero) is { } counter) counter.SetDoubleDamageFor(numberOfMoves);
        if (healing != 0) hero.Health.ReceiveHealing(healing, showDamageNumber: true);
        if (numberOfMoves > 0 || healing > 0) hero.Movement.CharacterColors.Flash();
    }
}
