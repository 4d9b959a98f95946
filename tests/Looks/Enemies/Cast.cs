/*
 * Takes one picture for each row of staff, in a studio with a fixed camera. All rows use the same
 * places, so each row is removed before the next one is spawned.
 */
namespace CornerOffice.Looks;

/// <summary>Shows most kinds of staff with their weapons and tools.</summary>
internal sealed class Cast : Look
{
    private const float Spacing = 1.35f;

    private static readonly string[][] _rows =
    [
        ["intern", "clerk", "analyst", "accountant", "manager", "receptionist"],
        ["collator", "guard", "mourner", "fire-warden", "consultant", "visionary"],
        ["auditor", "sentry", "petty-cash", "contractor", "trainee", "invigilator"],
        ["courier", "floor-manager", "deputy-floor-manager", "new-analyst"],
    ];

    public override (int width, int height) Size => (1500, 480);
    public override int Columns => 1;

    protected override void Play()
    {
        var camera = SetUpStudio();
        camera.Transform.SetPositionAndRotation(new(0, 1.15f, -14), Quaternion.Identity);
        camera.FieldOfView = 11.5f;
        Figures.LayFloor();
        // If Only is set, its kinds form a single row that replaces all the others.
        foreach (var row in Only is null ? _rows : [Only])
        {
            // Six figures stand from x = -3.375 to 3.375, around the middle. A shorter row starts
            // at the same left end and leaves the right side empty.
            var staff = row.Select(static (kind, i) => Figures.Spawn((i - 2.5f) * Spacing, template: kind)).ToList();
            Run(0.8f);
            Picture(string.Join(", ", row));
            staff.ForEach(static worker => EngineObject.DestroyImmediate(worker));
        }
    }
}
