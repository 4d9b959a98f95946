namespace CornerOffice.Story;

/// <summary>A head that talks.</summary>
public class TalkingHead : Behaviour;
