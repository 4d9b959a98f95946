namespace CornerOffice.Playtest;

internal enum Temper
{
    /// <summary>Gets out of the way of wind-ups, and strikes after them.</summary>
    Careful,

    /// <summary>Faces the nearest and mashes.</summary>
    Masher,

    /// <summary>A masher with fits of random input, in which it pauses, joins and pulls pads.</summary>
    Monkey,
}
