/*
 * Spawns three of the staff side by side, gives them half a second to settle and then starts all
 * three gestures in the same frame, so that each picture shows them at the same stage.
 */
namespace CornerOffice.Looks;

/// <summary>Shows a clerk who resigns, an invigilator who calls the others, and an enemy that drops its money as it dies.</summary>
internal sealed class StaffGestures : Look
{
    public override (int width, int height) Size => (640, 260);

    protected override void Play()
    {
        var camera = SetUpStudio();
        camera.Transform.SetPositionAndRotation(new(0, 1.4f, -14), Quaternion.Identity);
        camera.FieldOfView = 14;
        Figures.LayFloor();
        new GameObject("Units").AddComponent<UnitManager>();
        var clerk = Send(-2.8f, "clerk");
        var invigilator = Send(0, "invigilator");
        var carrier = Send(2.8f, "petty-cash");
        Run(0.5f);
        clerk.AI!.TransitionToSuicide();
        invigilator.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Point Out")!, forceInterrupt: true);
        // Damage of the full maximum health kills the carrier at one stroke.
        carrier.Health.TakeDamage(new(null, carrier.Health.MaxHealth, DamageType.OutOfBounds, data: null));
        // Each time counts from the previous picture, also in the caption: the pictures come 0.25,
        // 0.5, 0.8 and 2 seconds after the start.
        foreach (var seconds in new[] { 0.25f, 0.25f, 0.3f, 1.2f })
        {
            Run(seconds);
            Picture($"{seconds} s later");
        }
    }

    private static Unit Send(float x, string template) => Figures.Spawn(x, template: template).RequireComponent<Unit>();
}
