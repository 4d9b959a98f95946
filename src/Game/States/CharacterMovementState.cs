namespace CornerOffice.States;

/// <summary>A posture, reaction or move of a character.</summary>
public class CharacterMovementState : DataAsset;
