namespace CornerOffice.Playtest;

internal enum Temper
{
    /// <summary>Evades announced attacks, and strikes after them.</summary>
    Careful,

    /// <summary>Turns to the nearest enemy, and presses the attack button as fast as possible.</summary>
    Masher,

    /// <summary>Plays like a masher, with fits of random input in between, in which it pauses, joins and pulls pads out.</summary>
    Monkey,
}
