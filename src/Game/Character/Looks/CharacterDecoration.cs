namespace CornerOffice.Character;

/// <summary>The kind of something that a character wears.</summary>
public enum DecorationType
{
    None,
    Tie,
    BrainChip,
    LabCoat,
    GooglyEyes,
}

/// <summary>Marks something that a character may wear or not, as its archetype decides.</summary>
public sealed class CharacterDecoration : Behaviour
{
    public DecorationType type;
}
