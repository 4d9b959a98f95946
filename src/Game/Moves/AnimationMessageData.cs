namespace CornerOffice.Moves;

/// <summary>What a clip's message tells a character.</summary>
public class AnimationMessageData : DataAsset;
