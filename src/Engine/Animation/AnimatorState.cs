namespace CornerOffice.Engine;

/// <summary>The state that an animator plays on a layer. It has the name of its clip.</summary>
public readonly record struct AnimatorState(int NameHash, float NormalizedTime, float Length, bool Loops);
