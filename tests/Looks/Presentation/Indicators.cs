namespace CornerOffice.Looks;

/// <summary>
/// Shows indicators that the game doesn't use at present: a damage number, an arrow on the floor, an arc, and a coloured trail behind a
/// blow.
/// </summary>
internal sealed class Indicators : Hud
{
    protected override void Play()
    {
        EnterQuietOffice();
        var hero = PlayerManager.Main!.VontelHero!.Unit;
        var worker = SendWorker(2);
        Run(0.3f);
        var number = Spawn<DamageNumber>("damage-number", worker.Position);
        number.Setup(worker.Position, Quaternion.Identity, 5, Color.Yellow);
        Spawn<FloorArrowIndicator>("floor-arrow", Vector3.Zero).Setup(worker.Position.WithY(0), Vector3.Left, 0.8f);
        Spawn<AttackIndicator>("attack-indicator", hero.Position).Setup(hero.GetComponentInChildren<CollisionDamager>()!, hero, 1);
        Run(0.35f);
        Spawn<ArcLine>("arc-line", Vector3.Zero).Setup(hero.Movement.Head.Transform, worker.Movement.Head.Transform, Vector3.Zero);
        Run(0.09f);
        Picture("Damage, a warning on the floor, an arc, the point of a blow");
        number.UpdateNumber(worker.Position, -7);
        Run(0.3f);
        Picture("Healed by 7");
    }

    private static T Spawn<T>(string template, Vector3 position) where T : Component =>
        EngineObject.Instantiate(Assets.Find<T>(template)!, position, Quaternion.Identity);
}
