/*
 * Plays moves by their asset names in a Ring, which supplies a hero, enemies and simulated time,
 * and checks what happens to those who stand near. Most tests place a crowd with PlayAmong or a
 * platform scene with PlayOnADeck, both of which let the figures settle and then start the move.
 * They return at once, so the test itself must run frames before it looks at the result. WaitFor
 * suits effects that may come at any moment up to a limit, and Run suits a state that must hold
 * after a fixed time. PlayOn builds a separate ring for each victim and reports the effects as
 * words.
 */
namespace CornerOffice.Tests.Moves;

/// <summary>
/// Tests of single moves, mostly of what the text on a move's card promises. <see cref="EveryMoveTests"/> tests what all moves have in
/// common.
/// </summary>
public sealed class MoveTextTests : IDisposable
{
    /// <summary>
    /// The height of the platform's upper surface. It is a constant so that it can also stand in
    /// InlineData.
    /// </summary>
    private const float DeckHeight = 2;

    private readonly Ring _ring = new();

    private Unit Hero => _ring.Hero;

    public void Dispose() => _ring.Dispose();

    [Theory]
    [InlineData("Roundhouse", 1)]
    [InlineData("Roundhouse", -1)]
    [InlineData("Spin Kick", 1)]
    [InlineData("Spin Kick", -1)]
    public void ARoundKickHitsEnemiesInFrontAndBehindOnce(string move, int facing)
    {
        // Places are multiplied by the facing, so 1 is in front and -1 behind whichever way the
        // hero looks. The narrow range of loss leaves no room for a second hit of the same size.
        var both = PlayAmong(move, facing, 1, -1);
        _ring.Run(0.6f);
        Assert.All(both, unit => Assert.InRange(unit.Loss(), 2, 2.5f));
    }

    [Theory]
    [InlineData("Laser", 0.8f)]
    [InlineData("Laser", -0.8f)]
    [InlineData("Laser 2", 1)]
    public void ALaserBeginsAtTheChest(string move, float place)
    {
        // The sign of the place becomes the facing and its size the distance, so -0.8 puts the
        // victim at -0.8 with the hero looking left. A beam that began further away than the
        // victim would miss.
        var victim = PlayAmong(move, Math.Sign(place), MathF.Abs(place))[0];
        _ring.Run(1);
        Assert.True(victim.Loss() > 0);
    }

    [Theory, InlineData(0.8f), InlineData(1.1f), InlineData(1.6f)]
    public void AHeroWhoLeapfrogsLandsBeyondTheEnemy(float place)
    {
        PlayAmong("Leapfrog", 1, place);
        _ring.Run(0.9f);
        Assert.True(Hero.X > place + 0.5f, $"The hero lands at {Hero.X}, and the enemy is at {place}");
    }

    [Fact]
    public void ATaserWithTwoDartsFreezesAWholeRowOfEnemies()
    {
        var line = PlayAmong("TaserGun 2", 1, 1, 2, 3, 4);
        // All four must be electrocuted in the same frame, so darts that reach them one after
        // another must hold the first until the last is hit.
        _ring.WaitFor(() => line.All(static unit => unit.Movement.IsElectrocuted()), 1.5f);
    }

    [Fact]
    public void AParcelKnocksDownThreeEnemies()
    {
        var line = PlayAmong("Parcel", 1, 1, 2, 3);
        var fallen = new HashSet<Unit>();
        _ring.WaitFor(() =>
        {
            // The set remembers everyone who has been down, so the three may fall at different
            // times and get up again. An upward part below 0.3 means that the torso leans more
            // than about 72 degrees.
            fallen.UnionWith(line.Where(static unit => unit.Movement.Torso.Transform.Up.Y < 0.3f));
            return fallen.Count == 3;
        }, 3);
    }

    [Theory, InlineData(1), InlineData(-1)]
    public void AnEnemyWhoIsKickedUpIsKickedDownAgain(int facing)
    {
        var victim = PlayAmong("Kick Up 2", facing, 1)[0];
        _ring.WaitFor(() => victim.Position.Y > 1.6f, 0.6f);
        // The loss is noted only when the victim is already high up, so the first kick cannot pass
        // for the second.
        var loss = victim.Loss();
        _ring.WaitFor(() => victim.Loss() > loss, 0.6f);
    }

    [Fact]
    public void ABroomTakesARowOfEnemiesOffTheirFeet()
    {
        var row = PlayAmong("Broom", 1, 1, 1.8f);
        _ring.WaitFor(() => row.All(static unit => unit.Movement.IsFalling()), 0.8f);
    }

    /// <summary>
    /// The move normally ends when a hand or a leg touches the ground. With a victim in between, they may not reach it, so landing on the
    /// victim must end the move, too.
    /// </summary>
    [Fact]
    public void ADiveThatLandsOnAnEnemyEnds()
    {
        var victim = PlayAmong("Deadline 2", -1, 0.2f)[0];
        // The landing state shows that the dive has ended. The null checks let the wait go on
        // through frames in which the hero has no state.
        _ring.WaitFor(() => Hero.Movement.CurrentMovementState?.prefab?.Name == "Elbow Drop Landing", 1);
        _ring.Run(0.3f);
        Assert.True(victim.Loss() > 0);
    }

    [Fact]
    public void AReloadMoveReloadsOnlyTheNextTwoMoves()
    {
        var moves = Hero.Movement.MoveLists[0];
        // The list is emptied first, so that Reload comes first and the three guns follow in a
        // known order.
        moves.ClearList();
        string[] list = ["Reload", "Stapler", "Pistol", "Mug"];
        foreach (var move in list) moves.AddMove(Assets.Find<CharacterMovementState>(move)!);
        foreach (var gun in moves.Moves) gun.CurrentAmmo = 0;

        // The key plays whatever the list has next, which _ring.Play, given a name, would not
        // test. Reload itself is skipped in the comparison below, and the last gun, Mug, must stay
        // empty.
        _ring.Hands.Tap(Key.J);
        _ring.Run(1);

        Assert.Equal([2, 2, 0], moves.Moves.Skip(1).Select(static gun => gun.CurrentAmmo));
    }

    [Fact]
    public void PapersSpilledHighUpLieOnTheFloor()
    {
        TowerRun.Put(Hero.Movement, Vector3.Up * 5);
        _ring.Play("Briefcase");
        _ring.WaitFor(static () => Ring.Triggers.Length > 0, 1);
        // The height is read as soon as the papers exist, so they must appear on the floor and not
        // fall there from the hero's height of 5.
        Assert.Equal(0, Ring.Triggers[0].Transform.Position.Y, 0.01f);
    }

    /// <summary>A promotion may come while the player is dead, and shows the damage of the moves.</summary>
    [Fact]
    public void ADeadPlayersPassivesCountInTheDamageOnCards()
    {
        new GameObject().AddComponent<PassiveManager>();
        _ring.Player.Abilities.AddPassive(Assets.Find<PassiveData>("Firm Handshake")!, _ring.Player);
        var punch = Assets.Find<CharacterMovementState>("Punch")!;
        var damage = punch.DamageOfAHit(_ring.Player);
        // Without this check, the test would also pass if the passive never counted, because both
        // results would then be the plain base damage.
        Assert.True(damage > punch.damageData!.baseDamage);
        EngineObject.Destroy(Hero.GameObject);
        _ring.Frame();
        Assert.Equal(damage, punch.DamageOfAHit(_ring.Player));
    }

    [Fact]
    public void AnUppercutThrowsAnEnemyIntoTheLamps()
    {
        new GameObject().AddComponent<PassiveManager>();
        _ring.Player.Abilities.AddPassive(Assets.Find<PassiveData>("Not Up To Code")!, _ring.Player);
        // Five lamps hang at -1, 1, 3, 5 and 7, so the enemy may fly some way forward. One broken
        // bulb is enough.
        for (var x = -1; x <= 7; x += 2)
            EngineObject.Instantiate(Assets.Find<GameObject>("strip-light")!, new(x, 3.6f), Quaternion.Identity);
        PlayAmong("Uppercut", 1, 1);
        _ring.WaitFor(static () => Scenes.FindAll<TrapCeilingLamp>().Any(static lamp => lamp.brokenBulb.ActiveSelf), 2);
    }

    [Theory, InlineData("Flex"), InlineData("Lure 2")]
    public void ACeilingHoldsBackPushesAndMagnets(string move)
    {
        // The slab is 0.4 thick around a height of 3.8, so its top is at 4, where the first enemy
        // stands, almost over the second one.
        Figures.Build(new(0, 3.8f, 0), new(60, 0.4f, 6));
        var above = Figures.Spawn(1.5f, 4, "office-worker").RequireComponent<Unit>();
        above.AI!.Enabled = false;
        _ring.Run(0.5f);
        var below = PlayAmong(move, 1, 2)[0];

        // The move must first take hold of the enemy below. Otherwise a move that does nothing at
        // all would pass as one that the ceiling holds back.
        _ring.WaitFor(() => below.Movement.CurrentMovementState is { takeFullControl: true }, 3);
        _ring.Run(0.5f);
        Assert.False(above.Movement.IsStunned || above.Movement.CurrentMovementState is { takeFullControl: true });
    }

    [Theory]
    [InlineData("Butt Slam")]
    [InlineData("Bicycle Kick 2")]
    [InlineData("Deadline 2")]
    [InlineData("Dive Punch")]
    [InlineData("Dodge")]
    [InlineData("Dodge 2")]
    [InlineData("Surprise Visit")]
    [InlineData("Sword 2")]
    [InlineData("Vanish")]
    public void AMoveOnAPlatformDoesNotLeaveThePlatform(string move)
    {
        foreach (var facing in (int[])[1, -1])
        {
            // The second round puts the hero back in the middle of the platform, so a move that
            // travels has the same room on either side.
            PlayOnADeck(move, facing);
            _ring.Run(2);
            Assert.True(Hero.Position.Y > DeckHeight, $"{move} ends at {Hero.Position.Y}, facing {facing}");
        }
    }

    /// <summary>The parcel is thrown with friendly fire. Projectiles are then in another layer, which platforms must carry, too.</summary>
    [Theory]
    [InlineData("Banana")]
    [InlineData("Hamster")]
    [InlineData("Lure")]
    [InlineData("MailBomb 2")]
    [InlineData("Parcel")]
    public void ThingsThatAMoveLeavesOnAPlatformStayThere(string move)
    {
        // The comparison also turns friendly fire off for the other rows.
        LevelManager.FriendlyFire = move == "Parcel";
        PlayOnADeck(move, facing: 1);
        // Starting from infinity makes the range check fail if the move leaves nothing behind. As
        // the lowest height over 2 seconds counts, a thing that sinks through the platform fails
        // even if it is gone at the end.
        var lowest = float.PositiveInfinity;
        for (var end = Time.Now + 2; Time.Now < end; _ring.Frame())
        {
            foreach (var thing in Scenes.FindAll<Projectile>()) Note(thing);
            foreach (var thing in Scenes.FindAll<HamsterProjectile>()) Note(thing);
            foreach (var thing in Scenes.FindAll<EnemyMovementTrigger>()) Note(thing);
        }
        Assert.InRange(lowest, DeckHeight - 0.3f, DeckHeight + 1);

        void Note(Component thing) => lowest = MathF.Min(lowest, thing.Transform.Position.Y);
    }

    [Fact]
    public void AHeroWhoControlsAnEnemyFromAfarDoesNotJump()
    {
        PlayAmong("Swap 2", 1, 2);
        _ring.Run(0.6f);
        // By now the hero has control, so the key must not replace the state of the move with a
        // jump.
        _ring.Hands.Tap(Key.Space);
        _ring.Run(0.3f);
        Assert.Equal("Swap 2", Hero.Movement.CurrentMovementState?.prefab?.Name);
    }

    [Theory, InlineData("Lift"), InlineData("Swap 2")]
    public void NothingHurtsAHeroWhoHoldsSomebodyFromAfar(string move)
    {
        PlayAmong(move, 1, 2);
        // Seven blows, one every half second, cover 3.5 seconds of the hold.
        for (var i = 0; i < 7; i++)
        {
            _ring.Run(0.5f);
            Hero.Health.TakeDamage(new(owner: null, 1, DamageType.Melee, data: null));
        }
        Assert.Equal(0, Hero.Loss());

        Hero.Movement.ExitState();
        _ring.Run(1.1f);
        // The same blow costs 1 once the hold is over. This shows that the protection ends, and
        // that the earlier blows would have hurt without it.
        Hero.Health.TakeDamage(new(owner: null, 1, DamageType.Melee, data: null));
        Assert.Equal(1, Hero.Loss());
    }

    [Theory, InlineData(0), InlineData(DeckHeight)]
    public void AButtSlamThrowsAllWhoStandNear(float height)
    {
        if (height > 0) LayDeck();
        TowerRun.Put(Hero.Movement, Vector3.Up * height);
        var crowd = Array.ConvertAll([1, 1.9f, -1.1f], x => Figures.Spawn(x, height, "office-worker").RequireComponent<Unit>());
        foreach (var unit in crowd) unit.AI!.Enabled = false;
        _ring.Run(0.5f);
        _ring.Play("Butt Slam");
        // An enemy whom the slam kills counts as thrown, since a dead one need not be stunned.
        _ring.WaitFor(() => crowd.All(static unit => unit.Movement.IsStunned || !unit.Health.IsAlive), 1.5f);
    }

    [Fact]
    public void AFartMovesTheHeroForward()
    {
        _ring.Play("Fart");
        _ring.Run(1);
        Assert.True(Hero.X > 0.7f, $"The hero moves only to {Hero.X}");
    }

    [Fact]
    public void APartyThatBeginsInAJumpTurnsStaffNeutral()
    {
        var staff = _ring.SendSturdy(1, 2, -1);
        TowerRun.Put(Hero.Movement, Vector3.Up * 1.5f);
        // No frame runs between lifting the hero and starting the move, so the move begins in the
        // air.
        _ring.Play("Party 2");
        _ring.WaitFor(() => staff.All(static unit => unit.Faction == FactionType.Neutral), 1);
    }

    [Theory]
    [InlineData("Normal Tower", FactionType.Enemy)]
    [InlineData("CinematicXY", FactionType.Neutral)]
    public void ABossIsControlledOnlyWhereBossesCanChangeSides(string level, FactionType side)
    {
        var boss = Figures.Spawn(2, template: "lower-manager").RequireComponent<Unit>();
        boss.AI!.Enabled = false;
        _ring.Run(0.5f);
        // The level changes when the boss already stands there, so its rule has to be applied when
        // the move is played, not when the boss appears.
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>(level)!);
        _ring.Play("Swap 2");
        _ring.Run(1);
        Assert.Equal(side, boss.Faction);
    }

    /// <summary>
    /// A note at the first boss's health bar lists what bosses resist. So a card has to mention bosses only if the move does nothing at
    /// all to them.
    /// </summary>
    [Theory, MemberData(nameof(EveryMoveTests.Moves), MemberType = typeof(EveryMoveTests))]
    public void ACardMentionsBossesOnlyIfTheMoveDoesNothingToThem(string move)
    {
        // An ordinary worker shows what the move can do at all. If that is nothing, there is
        // nothing to compare and the card is not judged. If the worker feels pain and a push and
        // the boss only pain, the boss is not spared, and the card must not mention bosses.
        var felt = PlayOn("office-worker", move, untilFelt: null);
        if (felt.Count == 0) return;
        var isBossSpared = PlayOn("lower-manager", move, untilFelt: felt).Count == 0;
        Assert.Equal(isBossSpared, Assets.Find<CharacterMovementState>(move)!.LocalisedDescription.Contains("Big bosses"));
    }

    [Fact]
    public void AJumpOutOfADuckIsHigher()
    {
        // The plain jump is measured first and in the same ring, so both heights start from the
        // same floor.
        var plain = JumpHeight();
        _ring.Hands.Hold(Key.S);
        _ring.Run(0.3f);
        _ring.Hands.Release(Key.S);
        _ring.Run(0.05f);
        Assert.True(JumpHeight() > plain + 0.2f);
    }

    /// <summary>
    /// If several heroes win a run, they fight each other for the only vacancy. This turns friendly fire on, in a level that has none
    /// otherwise.
    /// </summary>
    [Theory]
    [InlineData("Punch")]
    [InlineData("Sword")]
    [InlineData("Chainsaw")]
    [InlineData("Bat")]
    [InlineData("Bite")]
    [InlineData("Choke")]
    [InlineData("Hand Clap")]
    [InlineData("MailBomb")]
    [InlineData("Barge 2")]
    public void OnlyInADuelDoesABlowHurtAnotherHero(string move)
    {
        var rival = Figures.Spawn(0.9f).RequireComponent<Unit>();
        rival.Movement.ForceFacingDirection(-1);
        _ring.Run(0.5f);
        _ring.Play(move);
        _ring.Run(2.5f);
        Assert.Equal(0, rival.Loss());

        LevelManager.FriendlyFire = true;
        // The first round may have moved both heroes. The value is the way from the rival to a
        // point 0.9 to the right of the hero: with the hero at 1.4 and the rival at 1, it is 1.3.
        rival.Movement.CharacterPhysics.TeleportPosition(Vector3.Right * (Hero.X + 0.9f - rival.X), stopMotion: true);
        _ring.Run(0.5f);
        _ring.Play(move);
        Assert.True(_ring.RunUntil(() => rival.Loss() > 0, 2.5f), $"{move} does nothing");
    }

    /// <summary>Returns what a move does to somebody: damage, a push, another side, or the states that it causes.</summary>
    /// <param name="untilFelt">
    /// The effects to look for. The first one that occurs ends the search. If this is null, the search lasts 3 seconds and finds all
    /// effects.
    /// </param>
    private static HashSet<string> PlayOn(string template, string move, HashSet<string>? untilFelt)
    {
        using var ring = new Ring();
        var victim = Figures.Spawn(1.2f, template: template).RequireComponent<Unit>();
        victim.AI!.Enabled = false;
        victim.Movement.ForceFacingDirection(-1);
        ring.Run(0.5f);
        ring.Play(move);
        // A push is measured from where the victim stands when the move starts, so drifting while
        // settling does not count.
        var place = victim.X;
        var felt = new HashSet<string>();
        ring.RunUntil(() =>
        {
            if (victim.Loss() > 0) felt.Add("pain");
            if (MathF.Abs(victim.X - place) > 0.5f) felt.Add("push");
            if (victim.Faction != FactionType.Enemy) felt.Add("another side");
            if (victim.Movement.CurrentMovementState is { takeFullControl: true, prefab: { } state }) felt.Add(state.Name);
            // Effects that the other victim did not feel are dropped in each frame. If only pain
            // is looked for, a push does not end the search.
            if (untilFelt is not null) felt.IntersectWith(untilFelt);
            // Without effects to look for, this stays false, so the search runs its full 3
            // seconds. Reaching the limit is therefore no failure, and the result of RunUntil is
            // not used.
            return untilFelt is not null && felt.Count > 0;
        }, 3);
        return felt;
    }

    /// <summary>
    /// The slab is 0.2 thick and its centre lies 0.1 below DeckHeight, so its top is exactly at
    /// that height. It reaches 12 to either side of the middle.
    /// </summary>
    private static void LayDeck() =>
        Figures.Build(new(0, DeckHeight - 0.1f, 0), new(24, 0.2f, 6), LayerNumbers.OneWayPlatform);

    private void PlayOnADeck(string move, int facing)
    {
        LayDeck();
        TowerRun.Put(Hero.Movement, Vector3.Up * DeckHeight);
        Hero.Movement.ForceFacingDirection(facing);
        // The enemy is sent in first and then lifted to the platform, 2 in front of the hero, so
        // that moves which need a target have one.
        TowerRun.Put(_ring.SendSturdy(2 * facing)[0].Movement, new(2 * facing, DeckHeight));
        _ring.Run(0.5f);
        _ring.Play(move);
    }

    private Unit[] PlayAmong(string move, int facing, params float[] places)
    {
        Hero.Movement.ForceFacingDirection(facing);
        var crowd = _ring.SendSturdy(Array.ConvertAll(places, place => place * facing));
        // Everyone looks towards the hero in the middle: a unit at -1 faces right and one at 1
        // faces left.
        foreach (var unit in crowd) unit.Movement.ForceFacingDirection(-Math.Sign(unit.X));
        _ring.Run(0.3f);
        _ring.Play(move);
        return crowd;
    }

    private float JumpHeight()
    {
        _ring.Hands.Hold(Key.Space);
        var top = 0f;
        // The highest point is sampled in every frame while the key stays down. The half second
        // after the release gives the hero time to land before the next measurement.
        for (var end = Time.Now + 1; Time.Now < end; _ring.Frame()) top = MathF.Max(top, Hero.Position.Y);
        _ring.Hands.Release(Key.Space);
        _ring.Run(0.5f);
        return top;
    }
}
