namespace CornerOffice.Looks;

/// <summary>Shows a hero's first five moves, one for each press, at the moment when each hits a worker who stands still.</summary>
internal sealed class FiveMoves : Look
{
    /// <summary>Far from any chair, because the worker would sit down on one.</summary>
    private const float Place = -1.5f;

    protected override void Play()
    {
        EnterOffice();
        var hero = PlayerManager.Main!.VontelHero!.Movement;
        LookAt(Place + 1);
        for (var i = 0; i < 5; i++)
        {
            hero.CharacterPhysics.TeleportPosition(new(Place - hero.Position.X, 0, 0), true);
            var worker = SendWorker(Place + 0.95f);
            Run(0.5f);
            var health = worker.Health.CurrentHealth;
            Hands.Hold(Key.J);
            for (var frame = 0; frame < 40 && worker.Health.CurrentHealth == health; frame++) Run(1 / 60f);
            Hands.Release(Key.J);
            var move = hero.CurrentMovementState!.prefab!.Name;
            Run(0.1f);
            Picture($"{move}: {health - worker.Health.CurrentHealth}");
            Run(0.12f);
            Picture("and then");
            EngineObject.Destroy(worker.GameObject);
            Run(1);
        }
    }

    /// <summary>Points the camera at a place, from closer than the game does.</summary>
    private static void LookAt(float x)
    {
        Camera.Main!.Enabled = false;
        var camera = new GameObject("Near Camera").AddComponent<Camera>();
        camera.FieldOfView = 32;
        camera.Transform.Position = new(x, 1.4f, -6);
    }
}
