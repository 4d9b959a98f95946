namespace CornerOffice.Moves;

/// <summary>Hears the messages of a character's clips.</summary>
public class SendAnimationMessages : Behaviour;
