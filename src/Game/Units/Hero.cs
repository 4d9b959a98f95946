namespace CornerOffice.Units;

/// <summary>Marks a character that a player controls.</summary>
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
