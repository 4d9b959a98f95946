namespace CornerOffice.Playtest;

/// <summary>How the heroes did on one floor. The health is the lowest average of all heroes at any moment, from 0 to 1.</summary>
internal sealed record Stay(float LowestHealth, float Seconds);
