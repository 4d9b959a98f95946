namespace CornerOffice.Engine;

/// <summary>What an animator plays on a layer at the moment. A state bears the name of its clip.</summary>
public readonly record struct AnimatorState(int NameHash, float NormalizedTime, float Length, bool Loops);
