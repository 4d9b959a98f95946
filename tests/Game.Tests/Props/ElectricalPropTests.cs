namespace CornerOffice.Tests.Props;

public sealed class ElectricalPropTests : IDisposable
{
    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    [Theory]
    [InlineData(4, false)]
    [InlineData(16, true)]
    public void AServerRackShocksOnlyStaffWhoHitItFast(float speed, bool isShocked)
    {
        var rack = PropKit.Place("server-rack", Vector3.Right * 6).Transform;
        var worker = _ring.SendSturdy(4.9f)[0];
        _ring.Run(0.2f);

        worker.Movement.AddVelocityToAllBodies(Vector3.Right * speed);
        _ring.Run(0.4f);

        Assert.Equal(isShocked, rack.Find("Wires")!.GameObject.ActiveSelf);
        var flash = rack.Find("Flash")!.GameObject;
        Assert.Equal(isShocked, flash.ActiveSelf);
        Assert.Equal(isShocked ? worker.Movement.Torso : null, rack.GetComponentInChildren<ConfigurableJoint>()?.ConnectedBody);
        _ring.WaitFor(() => !flash.ActiveSelf, 1.5f);
        // Whoever still touches the rack gets new shocks, and is hurt only after the last one.
        worker.Movement.CharacterPhysics.TeleportPosition(Vector3.Left * 3, stopMotion: true);
        Assert.Equal(isShocked, IsHurtSoon(worker));
    }

    [Fact]
    public void AServerRackNeverShocksAHero()
    {
        var rack = PropKit.Place("server-rack", Vector3.Right * 1.1f).Transform;
        _ring.Run(0.5f);

        _ring.Hero.Movement.AddVelocityToAllBodies(Vector3.Right * 16);
        _ring.Run(0.4f);

        Assert.False(IsHurtSoon(_ring.Hero));
        Assert.False(rack.Find("Wires")!.GameObject.ActiveSelf);
    }

    [Theory]
    [InlineData("strip-light", 2.8f, false, false)]
    [InlineData("strip-light", 2.8f, true, true)]
    [InlineData("dangling-cable", 0.6f, false, true)]
    public void OverheadCablesShockStaffButLampsNeedFaultyWiring(string template, float y, bool isFaulty, bool shocks)
    {
        new GameObject().AddComponent<PassiveManager>();
        var player = PlayerManager.Main!;
        if (isFaulty) player.Abilities.AddPassive(Assets.Find<PassiveData>("Not Up To Code")!, player);
        PropKit.Place(template, new(6, y));
        var worker = _ring.SendSturdy(6)[0];
        _ring.Run(0.5f);
        Assert.Equal(Ring.SturdyHealth, worker.Health.CurrentHealth);

        worker.Movement.SetStunTime(1);
        worker.Movement.AddVelocityToAllBodies(Vector3.Up * 12);

        Assert.Equal(shocks, IsHurtSoon(worker));
    }

    /// <summary>The lamps hang as high as in the offices. With the passive Not Up To Code, they shock staff who touch them.</summary>
    [Fact]
    public void AnUppercutReachesALampAtTheCeiling()
    {
        new GameObject().AddComponent<PassiveManager>();
        PlayerManager.Main!.Abilities.AddPassive(Assets.Find<PassiveData>("Not Up To Code")!, PlayerManager.Main);
        var worker = _ring.SendSturdy(0.8f)[0];
        foreach (var x in (float[])[0.8f, 2.6f]) PropKit.Place("strip-light", new(x, 3.6f));
        _ring.Play("Uppercut");
        _ring.WaitFor(worker.Movement.IsElectrocuted, 2);
    }

    /// <summary>
    /// Returns whether a unit is hurt within 6 s. Electricity is first stored in the body, and hurts when it is released.
    /// </summary>
    private bool IsHurtSoon(Unit worker) => _ring.RunUntil(() => worker.Health.NormalizedHealth < 1, 6);
}
