namespace CornerOffice.States;

/// <summary>A state that is played on top of another.</summary>
public class AdditiveMovementState : CharacterMovementState;
