namespace CornerOffice.Playtest;

/// <summary>How the heroes fared on one floor. The health is what was left of all of theirs together, from 0 to 1.</summary>
internal sealed record Stay(float LowestHealth, float Seconds);
