namespace CornerOffice.Units;

/// <summary>Marks a player's own character, in contrast to one that the player only controls for a while.</summary>
public sealed class Hero : Behaviour
{
    public CharacterMovement Movement { get; private set; } = null!;
    public Unit Unit { get; private set; } = null!;

    protected override void OnCreate()
    {
        Movement = RequireComponent<CharacterMovement>();
        Unit = RequireComponent<Unit>();
    }
}
