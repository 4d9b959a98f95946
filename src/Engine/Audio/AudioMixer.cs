namespace CornerOffice.Engine;

/// <summary>The values of the mixer groups that the game may set by name.</summary>
public static class AudioMixer
{
    /// <summary>A cutoff in hertz that takes nothing away.</summary>
    public const float FullRange = 22000;

    /// <summary>Sets a named value; false, and a logged error, when no group has it.</summary>
    public static bool Set(string parameter, float value) => throw new NotImplementedException();

    /// <summary>A named value as it was last set or authored.</summary>
    public static float Get(string parameter) => throw new NotImplementedException();
}
