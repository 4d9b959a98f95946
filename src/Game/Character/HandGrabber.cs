namespace CornerOffice.Character;

/// <summary>A hand that can hold on to a character.</summary>
public class HandGrabber : Behaviour;
