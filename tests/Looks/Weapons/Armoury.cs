/*
 * Puts a single hero on a studio stage in its guard stance, and gives it one weapon type after
 * another. Each weapon is shown, pictured and hidden again before the next, so that a picture
 * holds only one.
 */
namespace CornerOffice.Looks;

/// <summary>Shows every weapon in a fighter's hand.</summary>
internal sealed class Armoury : Look
{
    public override (int width, int height) Size => (220, 170);
    public override int Columns => 9;

    protected override void Play()
    {
        MoveStrips.SetUpStage(SetUpStudio(), center: new(0.75f, 1.15f), halfHeight: 0.95f);
        var hero = EngineObject.Instantiate(Assets.Find<Unit>("hero")!, Vector3.Zero, Quaternion.Euler(0, 90, 0)).Movement;
        hero.PlayMovementState(Assets.Find<CharacterMovementState>("Idle On Guard"), forceInterrupt: true);
        hero.CurrentMovementState!.takeFullControl = true;
        Run(0.5f);
        // Types without a prefab are left out, as there is no model to show.
        foreach (var type in WeaponType.AllWeaponTypes.Where(type => type.prefab != null))
        {
            hero.WeaponVisibility.ShowWeapon(type);
            hero.WeaponVisibility.CurrentWeapon!.StopTargetting();
            // A weapon that hangs on joints swings at first, so it gets 0.5 s to settle instead of
            // 0.1 s.
            Run(type.attachedTo == WeaponType.WeaponAttachTo.JointBased ? 0.5f : 0.1f);
            Picture(type.Name);
            hero.WeaponVisibility.HideWeapon(type);
        }
    }
}
