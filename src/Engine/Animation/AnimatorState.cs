namespace CornerOffice.Engine;

/// <summary>
/// The state that an animator plays on a layer. It has the name of its clip. <c>NormalizedTime</c> is 1 at the end of the clip. If the
/// clip loops, <c>NormalizedTime</c> goes on rising by 1 with each round.
/// </summary>
public readonly record struct AnimatorState(int NameHash, float NormalizedTime, float Length, bool Loops);
