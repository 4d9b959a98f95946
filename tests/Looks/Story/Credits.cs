namespace CornerOffice.Looks;

/// <summary>Shows two heroes who fall through the three screens of the credits.</summary>
internal sealed class Credits : Look
{
    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.1f);
        PlayerManager.Instance.AddPlayer(Hands.Attach(), autoSpawnVontel: false);
        SceneController.LoadScene("credits");
        Run(1);
        for (var room = 1; room <= 3; room++)
        {
            Stage.RunUntil(() => Scenes.FindAll<CreditsEnemySpawner>().All(spawner => spawner.IsFinished), 10);
            Run(room == 1 ? 3 : 0.8f);
            Picture($"Screen {room}");
            foreach (var unit in Scenes.FindAll<Unit>().Where(unit => unit.Hero == null && unit.Health.IsAlive)) TowerRun.Fell(unit);
            Run(2.5f);
            if (room < 3) Picture("The floor gives way");
        }
        Run(3.5f);
        Picture("Thanks");
    }
}
