namespace CornerOffice.Character;

/// <summary>What a character wears.</summary>
public enum DecorationType
{
    None,
    Tie,
    BrainChip,
    LabCoat,
    GooglyEyes,
}

/// <summary>Marks something that a character may wear or lose.</summary>
public sealed class CharacterDecoration : Behaviour
{
    public DecorationType type;
}
