namespace CornerOffice.Playtest;

/// <summary>How a <see cref="Tester"/> plays.</summary>
internal enum Temper
{
    /// <summary>Evades announced attacks, and strikes after them.</summary>
    Careful,

    /// <summary>Turns to the nearest enemy, and presses the attack button as fast as possible.</summary>
    Masher,

    /// <summary>Plays like a masher, but has fits in which it presses random controls, pauses, and pulls pads out.</summary>
    Monkey,
}
