namespace CornerOffice.Playtest;

/// <summary>One thing that a census counts.</summary>
/// <param name="Slack">By so much the caches and pools behind it may still fill in the second half of a soak.</param>
/// <param name="IsExact">Every town has the same number, so a single rise is a leak.</param>
internal sealed record Measure(string Name, float Slack = 0, bool IsExact = false);
