namespace CornerOffice.Playtest;

/// <summary>One thing that a <see cref="Census"/> counts in the game's memory, such as objects or joints.</summary>
/// <param name="Slack">The amount by which the count may still rise in the second half of a soak, because of caches and pools.</param>
/// <param name="IsExact">
/// Whether the count is reported as a leak if it ever exceeds its maximum of the first quarter of the soak. Other counts are reported
/// only if they stay higher.
/// </param>
internal sealed record Measure(string Name, float Slack = 0, bool IsExact = false);
