namespace CornerOffice.Playtest;

/// <summary>How the heroes did on one floor. <c>LowestHealth</c> is the lowest value of their average health, from 0 to 1.</summary>
internal sealed record Stay(float LowestHealth, float Seconds);
