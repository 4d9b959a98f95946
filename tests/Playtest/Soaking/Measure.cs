namespace CornerOffice.Playtest;

/// <summary>One thing that a <see cref="Census"/> counts in the game's memory, such as objects or joints.</summary>
/// <param name="Slack">The amount by which the count may still rise in the second half of a soak, because of caches and pools.</param>
/// <param name="IsExact">Whether every return to town must have the same count, so that a single rise is a leak.</param>
internal sealed record Measure(string Name, float Slack = 0, bool IsExact = false);
