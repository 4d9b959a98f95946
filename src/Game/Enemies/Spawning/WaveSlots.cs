namespace CornerOffice.Enemies;

/// <summary>
/// The indices of the ranged enemy and of the tough enemy in a regular wave, or <see cref="None"/> if the wave has no such enemy. Later
/// waves have them more often.
/// </summary>
public readonly record struct WaveSlots(int Ranged, int Tough)
{
    public const int None = -1;

    public static WaveSlots Choose(int wave, int size)
    {
        var ranged = HasRanged(wave) ? Random.Range(0, size) : None;
        var tough = HasTough(wave) ? Random.Range(0, size) : None;
        if (tough != None && tough == ranged) tough = ranged > 0 ? ranged - 1 : ranged + 1;
        return new(ranged, tough);
    }

    private static bool HasRanged(int wave) => wave > 25 || (wave >= 9 && wave % 3 == 1) || (wave >= 14 && wave % 2 == 1);
    private static bool HasTough(int wave) => wave > 34 || (wave >= 17 && wave % 3 == 0) || (wave >= 24 && wave % 2 == 1);
}
