/*
 * Opens the archive's trunk with the key that a player would hold, and then hangs five presents in
 * the air on both sides of the hero and waits until they are gone. The floor is emptied and the
 * spawner disabled first, so that no fight disturbs this.
 */
namespace CornerOffice.Looks;

/// <summary>Shows a hero who opens a trunk in the archive, and then most kinds of presents until they disappear.</summary>
internal sealed class Presents : Look
{
    private static readonly string[] _kinds = ["health", "promotion", "ammo", "experience", "trap"];

    protected override void Play()
    {
        TowerRun.Begin(Run);
        var archive = TowerRun.Floors[1];
        TowerRun.SkipTo(archive);
        TowerRun.Empty(archive);
        EnemySpawner.Instance.Enabled = false;
        // Single throws unless the archive has exactly one such trigger.
        var spot = archive.GetComponentsInChildren<PlayerMovementTrigger>().Single();
        TowerRun.Put(TowerRun.Hero(), new(spot.GetPosition().X - 1, archive.Bottom, 0));
        Run(1.5f);
        Picture("One trunk is unlocked");
        Hold(Key.E, 0.7f);
        Picture("It holds cash");
        Run(0.65f);
        Picture("Which flies to the hero");
        Run(1);

        TowerRun.Put(TowerRun.Hero(), new(0, archive.Bottom, 0));
        for (var i = 0; i < _kinds.Length; i++)
        {
            // The first three go leftwards from x = -4.5 to -7.1, the others to 4.5 and 5.8. From
            // left to right, health is therefore third, as in the caption.
            var place = new Vector3(i < 3 ? -4.5f - 1.3f * i : 0.6f + 1.3f * i, archive.Bottom + 1.6f, 0);
            var present =
                EngineObject.Instantiate(Assets.Find<BonusPresent>($"present-{_kinds[i]}")!, place, Quaternion.Euler(0, 0, 25 - 12 * i));
            present.Transform.LocalScale = Vector3.One * 0.75f;
        }
        Run(1.5f);
        Picture("Ammunition, promotion, health; experience, more enemies");
        // A quick run skips the remaining wait of almost 24 seconds.
        if (IsQuick) return;
        Run(16);
        Picture("The last seconds");
        Run(7.7f);
        Picture("Gone");
    }
}
