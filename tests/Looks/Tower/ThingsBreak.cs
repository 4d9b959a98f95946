/*
 * Plays one of six scenes per take, each on a single floor where one thing is set off and then
 * pictured. Play picks the scene by the take's index. Four scenes call Enter, which builds the
 * floor, calls TowerRun.Empty on it, and places hero and camera. The two that wake staff build the
 * floor themselves, as Enter would empty it. Every scene must set _floor before it uses it, and
 * ends in Watch, which runs the game and takes the pictures.
 */
namespace CornerOffice.Looks;

/// <summary>
/// Shows what breaks or wakes up on the floors below ground, in that moment and shortly after: desks, a rack, the safe, a drawer, a heap of
/// interns, a vent, and a clerk who plays dead.
/// </summary>
internal sealed class ThingsBreak : Look
{
    private FloorHolder _floor = null!;

    public override int Takes => 6;
    /// <summary>
    /// Each take makes three pictures, so it fills one row. WakeClerk gets there with one picture
    /// before the hero arrives and two after.
    /// </summary>
    public override int Columns => 3;

    protected override void Play()
    {
        // The position in this array decides which take shows which scene. Takes must match its
        // length: a Take of 6 would throw an IndexOutOfRangeException.
        Action[] takes = [RunThroughDesks, CrashIntoRack, OpenSafe, OpenDrawer, WakeInterns, WakeClerk];
        takes[Take]();
    }

    private void RunThroughDesks()
    {
        Enter("archive-film", heroX: -6, viewX: -1);
        TowerRun.Hero().GameObject.Lead().Way = 1;
        Watch("desks", 0.5f, 0.35f, 0.5f);
    }

    private void CrashIntoRack()
    {
        Enter("it", heroX: -0.6f, viewX: 2);
        var analyst = Figures.Spawn(2.2f, _floor.Bottom, "analyst").RequireComponent<CharacterMovement>();
        Run(0.4f);
        analyst.AddVelocityToAllBodies(Vector3.Right * 16);
        Watch("rack", 0.2f, 0.6f, 1.2f);
    }

    private void OpenSafe()
    {
        Enter("vault", heroX: -1.3f, viewX: 0);
        var safe = _floor.RequireComponentInChildren<DropMoneyOnDamage>();
        // Stops at the first blow that breaks the safe. The limit of eight blows, 4 s in all,
        // keeps the look from running forever if the safe holds.
        for (var blows = 0; blows < 8 && !safe.IsBroken; blows++)
        {
            TowerRun.Hero().PlayMovementState(Assets.Find<CharacterMovementState>("Punch"), forceInterrupt: true);
            Run(0.5f);
        }
        Watch("safe", 0.05f, 0.4f, 0.8f);
    }

    private void OpenDrawer()
    {
        Enter("former-staff", heroX: -2.4f, viewX: 0);
        _floor.GetComponentsInChildren<MorgueContainerDoor>()[1].Use(TowerRun.Hero());
        Watch("drawer", 0.2f, 0.4f, 1);
    }

    private void WakeInterns()
    {
        _floor = SingleFloor.Build(Run, "archive", players: 1, "Intern Pit", "Human Incinator Pit");
        LookFrom(new(1, _floor.Bottom + 2.2f, -12));
        Run(0.5f);
        TowerRun.SkipTo(_floor);
        TowerRun.Put(TowerRun.Hero(), new(-4, _floor.Bottom));
        // Aims the camera again at the same spot, so that the pictures don't depend on where the
        // skip and the move have left it.
        LookFrom(new(1, _floor.Bottom + 2.2f, -12));
        Watch("a heap of interns, and a vent", 0.3f, 1.5f, 1.5f);
    }

    private void WakeClerk()
    {
        _floor = SingleFloor.Build(Run, "former-staff");
        LookFrom(new(0, _floor.Bottom + 2, -9));
        Watch("the departed", 2);
        TowerRun.SkipTo(_floor);
        TowerRun.Put(TowerRun.Hero(), new(-4, _floor.Bottom));
        LookFrom(new(0, _floor.Bottom + 2, -9));
        Watch("the departed", 0.7f, 1.2f);
    }

    private void Enter(string template, float heroX, float viewX)
    {
        _floor = SingleFloor.Enter(Run, template);
        TowerRun.Empty(_floor);
        TowerRun.Put(TowerRun.Hero(), new(heroX, _floor.Bottom));
        LookFrom(new(viewX, _floor.Bottom + 2, -9));
        Run(0.6f);
    }

    /// <summary>
    /// Each pause counts from the previous picture, not from the start: 0.5, 0.35 and 0.5 give
    /// pictures at 0.5, 0.85 and 1.35 s.
    /// </summary>
    private void Watch(string caption, params float[] pauses)
    {
        foreach (var pause in pauses)
        {
            Run(pause);
            Picture(caption);
        }
    }
}
