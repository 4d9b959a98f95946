/*
 * Supplies the boss names, camera distances and attack tables that BossTells plays. Play there
 * shows the greeting first, then passes each table row to Show, which moves boss and hero into
 * place, resets the hero's health and forces the state. The rows run in order on the same boss, so
 * a change that an attack leaves on it carries over to the next row. The moments in a row must
 * rise, since Show runs the game only for the time left until the next one.
 */
namespace CornerOffice.Looks;

// The columns of the attacks are: the movement state, the x of the boss, how far to the left of the boss the hero stands, and the seconds
// of the pictures.

internal sealed class Caretaker : BossTells
{
    protected override string Boss => "caretaker";

    /// <summary>
    /// Spring Clean puts the hero at -9 - (-3) = -6, to the right of a boss that faces left, so the
    /// attack starts with the hero behind it.
    /// </summary>
    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Clean Sweep", 4, 2.3f, [0.4f, 1, 1.27f, 1.65f]),
        ("Wet Floor", 4, 3, [0.6f, 0.9f, 1.2f, 1.6f]),
        ("Spring Clean", -9, -3, [0.5f, 1.15f, 2, 3]),
    ];
}

internal sealed class LowerManager : BossTells
{
    protected override string Boss => "lower-manager";

    /// <summary>
    /// Be Sent For is sampled every 0.8 s from 0.6 to 6.2, eight pictures instead of four, to
    /// follow a long state.
    /// </summary>
    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Backhander", 4, 2.3f, [0.3f, 1, 1.22f, 1.6f]),
        ("Be Sent For", 1, 3, [0.6f, 1.4f, 2.2f, 3, 3.8f, 4.6f, 5.4f, 6.2f]),
        ("Spin The Story", 4, 4, [0.8f, 1.2f, 1.5f, 3]),
    ];
}

internal sealed class WellnessLead : BossTells
{
    protected override string Boss => "wellness-lead";
    /// <summary>
    /// Applies to the attacks only, as the greeting is shot from a fixed 9. The distance also
    /// raises the camera: 9 gives 0.2 * 9 + 0.3 = 2.1 above the floor.
    /// </summary>
    protected override float CameraDistance => 9;

    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Breathe In", 4, 6, [0.3f, 0.7f, 1.1f, 2.2f]),
        ("Breathe Out", 4, 2.3f, [0.3f, 0.9f, 1.12f, 1.5f]),
        ("Burpee", 4, 3, [0.7f, 1.2f, 1.8f, 2.1f]),
    ];
}

internal sealed class LegacyHire : BossTells
{
    protected override string Boss => "legacy-hire";
    protected override float CameraDistance => 10;

    /// <summary>
    /// Stampede starts with the hero at x -10, ten units ahead of the boss. The camera is aimed
    /// again before each picture, one unit to the left of where the boss is by then.
    /// </summary>
    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Stampede", 0, 10, [0.5f, 1.15f, 2, 2.8f]),
        ("Feedback", -5, 2.4f, [0.8f, 1.2f, 1.4f, 1.7f]),
    ];
}

internal sealed class NightShift : BossTells
{
    protected override string Boss => "night-shift";
    protected override float CameraDistance => 9;

    /// <summary>
    /// Sleepwalk leaves 2.3 s between its second and third pictures, so what happens in between is
    /// not shown.
    /// </summary>
    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Who Goes There", 4, 6, [0.4f, 0.85f, 1.15f, 1.7f]),
        ("Pillow Talk", 4, 2.4f, [0.4f, 1, 1.28f, 1.6f]),
        ("Sleepwalk", 4, 4, [0.8f, 1.3f, 3.6f, 4.4f]),
    ];
}

internal sealed class HeadOfGrowth : BossTells
{
    protected override string Boss => "head-of-growth";
    protected override float CameraDistance => 13;

    /// <summary>Each Growth Spurt makes the boss larger, so Footprint is shown before and after.</summary>
    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Footprint", 4, 3, [0.4f, 0.9f, 1.15f, 1.5f]),
        ("Growth Spurt", 4, 4, [0.2f, 1.2f]),
        ("Growth Spurt", 4, 4, [0.2f, 1.2f]),
        ("Kick-Off", 4, 2.5f, [0.4f, 1, 1.3f, 1.6f]),
        ("Footprint", 4, 3, [0.4f, 0.9f, 1.15f, 1.5f]),
    ];
}

internal sealed class SeniorPartner : BossTells
{
    protected override string Boss => "senior-partner";
    protected override float CameraDistance => 9;

    /// <summary>
    /// Final Invoice has eight moments, closer together than those of Be Sent For, the last at 2.9
    /// s.
    /// </summary>
    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Bill By The Minute", 4, 2, [0.5f, 0.9f, 1.05f, 1.3f]),
        ("Final Invoice", 4, 2.4f, [0.3f, 0.9f, 1.13f, 1.55f, 1.9f, 2.1f, 2.5f, 2.9f]),
        ("Business Card", 4, 6, [0.3f, 0.7f, 1.1f, 1.6f]),
        ("Step Out", 0, 2, [0.3f, 0.6f]),
    ];
}

internal sealed class HeadOfSecurity : BossTells
{
    protected override string Boss => "head-of-security";
    protected override float CameraDistance => 9;

    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Pat Down", 4, 2.6f, [0.7f, 1.18f, 1.7f, 2]),
        ("Boundaries", 4, 2, [0.25f, 0.45f, 0.7f, 1]),
        ("Crowd Control", 4, 4, [0.3f, 0.9f, 1.4f, 1.9f]),
    ];
}

internal sealed class InterimChief : BossTells
{
    protected override string Boss => "interim-chief";
    protected override float CameraDistance => 13;

    /// <summary>
    /// Exit Strategy starts with the hero at -6, behind the boss, and its first picture comes only
    /// after 1.15 s.
    /// </summary>
    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Reorganise", 4, 4, [0.3f, 0.8f, 1.6f, 1.85f]),
        ("Exit Strategy", -9, -3, [1.15f, 1.9f, 2.5f, 3.9f]),
    ];
}

internal sealed class OutgoingChief : BossTells
{
    protected override string Boss => "outgoing-chief";
    /// <summary>
    /// The farthest camera of these bosses, 0.2 * 15 + 0.3 = 3.3 above the floor.
    /// </summary>
    protected override float CameraDistance => 15;

    /// <summary>
    /// After the last moment, Show waits at most 4 s for boss and hero to be idle, so a state much
    /// longer than its moments can run into the next row.
    /// </summary>
    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Golden Handshake", 4, 6, [0.6f, 1.15f, 1.75f, 2.35f]),
        ("Downsize", 2, 3, [0.5f, 1.2f, 2, 2.8f, 3.6f, 4.1f, 4.6f, 6.2f]),
    ];
}

internal sealed class ThePlant : BossTells
{
    protected override string Boss => "the-plant";
    protected override float CameraDistance => 13;

    /// <summary>
    /// Downsize repeats four of the eight moments that OutgoingChief uses, with the same places for
    /// boss and hero.
    /// </summary>
    protected override (string, float, float, float[])[] Attacks =>
    [
        ("Blooming Handshake", 4, 2.5f, [0.3f, 0.9f, 1.15f, 1.5f]),
        ("Thorny Dressing Down", 4, 2.2f, [0.3f, 0.9f, 1.2f, 1.55f]),
        ("Delegate", 4, 3, [0.22f, 0.36f, 1.1f, 2]),
        ("Take Root", 4, 6, [0.7f, 1.4f, 2, 2.8f]),
        ("Brainstorm", 4, 4, [0.3f, 0.9f, 1.6f, 1.8f]),
        ("Downsize", 2, 3, [1.2f, 2.8f, 4.1f, 4.6f]),
    ];
}
