/*
 * Builds the sounds of doors, locks and the elevator by layering short events at set moments of a
 * Take. The table All hands out the private recipes, and each one creates its own Take from the
 * seed, fills it and returns it, so they share no mutable state. Times are in seconds from the
 * start of the take, and layers that form one impact carry the same time. Three recipes start with
 * Slide, which changes the take it receives instead of returning one.
 */
using static CornerOffice.Sounds.Shapes;

namespace CornerOffice.Sounds;

/// <summary>Doors, locks, and the elevator between the floors.</summary>
internal static class Doors
{
    /// <summary>
    /// The final true belongs to a recipe that also passes true as the third argument of its Take,
    /// as ElevatorMotor does. Change the two together.
    /// </summary>
    public static readonly Family[] All =
    [
        new("Door Open", 3, -21, DoorOpen),
        new("Door Close", 3, -18, DoorClose),
        new("Elevator Bell", 2, -18, ElevatorBell),
        new("Elevator Door Open", 1, -21, ElevatorDoorOpen),
        new("Elevator Door Close", 1, -20, ElevatorDoorClose),
        new("Elevator Motor", 1, -24, ElevatorMotor, true),
        new("Elevator Stop", 2, -19, ElevatorStop),
        new("Lock Break", 2, -16, LockBreak),
        new("Gate", 1, -18, Gate),
    ];

    private static Take DoorOpen(int seed)
    {
        var take = new Take(1.1f, seed);
        // Drawn once, so the creaks share one base pitch, and the sine bends it: 250 above the
        // hinge near 0.39 s, about 74 above at 0.71 s. Repeat hands over a moment on the take's
        // clock, which is why Swell needs 0.16 subtracted.
        var hinge = take.Vary(420, 0.2f);
        take.Ring(0, 1350, Material.Metal, 0.02f, 0.6f).Noise(0, 1500, 7000, 0.004f, 0.8f, 0.0003f)
            .Ring(0.07f, 900, Material.Metal, 0.025f, 0.5f).Thump(0.07f, 170, 110, 0.01f, 0.03f, 0.7f)
            .Repeat(0.16f, 0.55f, time => 45 + 60 * MathF.Sin(5 * time),
                at => take.Ring(at, hinge + 250 * MathF.Sin(4 * at), Material.Wood, 0.008f, 0.1f * Swell(at - 0.16f, 0.56f), 0.0003f));
        return take.Whip(0.12f, 0.6f, 160, 420, 200, 0.12f, 1).Room(0.35f, 0.1f);
    }

    private static Take DoorClose(int seed)
    {
        var take = new Take(1, seed);
        // One factor scales the thump and both wooden rings, so their pitches keep the same ratio
        // from seed to seed.
        var pitch = take.Vary(1);
        return take
            .Whip(0, 0.14f, 150, 500, 300, 0.15f, 1)
            .Thump(0.12f, 150 * pitch, 80, 0.012f, 0.045f, 0.7f)
            .Ring(0.12f, 165 * pitch, Material.Wood, 0.08f, 0.6f).Ring(0.121f, 410 * pitch, Material.Wood, 0.035f, 0.4f)
            .Noise(0.12f, 250, 2800, 0.018f, 0.9f, 0.0006f)
            .Ring(0.155f, 1250, Material.Metal, 0.018f, 0.3f).Noise(0.155f, 2000, 8000, 0.004f, 0.4f, 0.0003f)
            .Drive(1.6f).Room(0.4f, 0.14f);
    }

    /// <summary>The bell, and a hiss of air after it.</summary>
    private static Take ElevatorBell(int seed)
    {
        var take = new Take(2.4f, seed);
        // The hiss climbs for 0.12 s to about 0.15 and fades to about 0.02 by 0.8 s, while its
        // upper edge sinks from 3300 to about 940.
        return take
            .Ring(0, 1318.5f, Material.Bell, 0.45f, 0.6f, 0.002f)
            .Ring(0, 2637, Material.Metal, 0.15f, 0.1f)
            .Noise(0.22f, 0.8f, time => 0.22f * MathF.Min(1, time / 0.12f) * MathF.Exp(-time * 3.2f),
                time => (260, 700 + 2600 * MathF.Exp(-time * 3)))
            .Room(0.8f, 0.12f);
    }

    private static Take ElevatorDoorOpen(int seed)
    {
        var take = new Take(2, seed);
        Slide(take, 0, 1.2f, 1);
        return take.Thump(1.2f, 140, 75, 0.01f, 0.04f, 0.5f).Ring(1.2f, 240, Material.Sheet, 0.06f, 0.35f).Room(0.35f, 0.12f);
    }

    private static Take ElevatorDoorClose(int seed)
    {
        var take = new Take(2, seed);
        // The impact below is set at 1.24, just before this slide ends at 1.25, so move both when
        // the length changes.
        Slide(take, 0, 1.25f, 0.9f);
        return take
            .Thump(1.24f, 130, 60, 0.012f, 0.06f, 0.9f).Noise(1.24f, 300, 3200, 0.014f, 0.9f, 0.0006f)
            .Ring(1.24f, 190, Material.Sheet, 0.09f, 0.5f)
            .Drive(1.3f).Room(0.35f, 0.12f);
    }

    /// <summary>Adds the sound of a sliding door: a motor that pulls, and rollers on a rail.</summary>
    private static void Slide(Take take, float at, float length, float pitch)
    {
        // Ramps from 0 to 1 in the first 0.25 s and back in the last 0.25 s; for a length of 1.2
        // it gives 0.4 at 0.1 s, 1 at 0.6 s and 0.4 at 1.1 s. Below a length of 0.5 it would not
        // reach 1. Motor pitch, loudness and roller rate follow it together.
        float Speed(float time) => MathF.Min(1, MathF.Min(time / 0.25f, (length - time) / 0.25f));
        take.Drone(at, length, time => pitch * (130 + 110 * Speed(time)), time => 0.1f * Speed(time), 1, 0.7f, 0.5f, 0.5f, 0.3f, 0.3f, 0.2f)
            .Noise(at, length, time => 0.14f * Speed(time), time => (500, 1400 + 2200 * Speed(time)))
            .Repeat(at, length, time => 14 + 18 * Speed(time),
                moment => take.Ring(moment, take.Draw(700, 1100), Material.Metal, 0.01f, 0.1f));
    }

    private static Take ElevatorMotor(int seed)
    {
        var take = new Take(4, seed, true);
        return take
            .Drone(0, 4, time => 96 + 0.5f * Waver(time, 0.5f), time => 0.2f * (1 + 0.15f * Waver(time, 3)), 1, 0.7f, 0.5f, 0.6f, 0.3f,
                0.3f, 0.2f, 0.2f)
            .Noise(0, 4, time => 0.08f * (1 + 0.4f * Waver(time, 2)), _ => (300, 2200));
    }

    private static Take ElevatorStop(int seed)
    {
        var take = new Take(1.2f, seed);
        // The motor sinks from 96, the base pitch of ElevatorMotor, and passes 52 at 0.2 s, the
        // value around which the thump at that moment is varied.
        return take
            .Drone(0, 0.25f, time => 96 - 220 * time, time => 0.25f * (1 - time / 0.25f), 1, 0.7f, 0.5f, 0.4f)
            .Thump(0.2f, 120, take.Vary(52), 0.02f, 0.08f, 0.9f).Ring(0.2f, take.Vary(210), Material.Sheet, 0.14f, 0.5f)
            .Noise(0.2f, 250, 2600, 0.02f, 0.8f).Noise(0.32f, 1200, 5000, 0.09f, 0.12f, 0.03f)
            .Drive(1.5f).Room(0.4f, 0.14f);
    }

    private static Take LockBreak(int seed)
    {
        var take = new Take(1.2f, seed);
        return take
            .Ring(0, take.Vary(950), Material.Metal, 0.09f, 0.8f).Ring(0.002f, take.Vary(1700), Material.Sheet, 0.05f, 0.5f)
            .Noise(0, 800, 9000, 0.009f, 1.2f, 0.0003f).Thump(0, 240, 90, 0.012f, 0.04f, 0.8f)
            .Ring(0.16f, take.Vary(1400), Material.Metal, 0.05f, 0.35f).Ring(0.27f, take.Vary(1550), Material.Metal, 0.04f, 0.2f)
            .Drive(1.7f).Room(0.4f, 0.12f);
    }

    private static Take Gate(int seed)
    {
        var take = new Take(2.4f, seed);
        Slide(take, 0, 1.4f, 0.6f);
        return take.Thump(1.4f, 120, 48, 0.02f, 0.1f, 1).Ring(1.4f, 130, Material.Sheet, 0.25f, 0.7f).Noise(1.4f, 200, 4000, 0.02f, 1)
            .Drive(1.6f).Room(0.8f, 0.16f);
    }
}
