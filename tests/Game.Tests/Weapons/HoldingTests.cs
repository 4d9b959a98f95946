/*
 * Checks the path of a weapon from its appearance in the hand to its being hidden, dropped, broken
 * or blown up. ShowWeapon and HideWeapon act on the current weapon, whereas
 * SetAlwaysShownWeaponType names one that returns whenever a move has ended. Held lists the types
 * that the hero really carries, so it also reveals a second copy or one left behind. The tests of
 * bombs add an ExplodeDetachedWeapon to a weapon or a plain block, and take the object's
 * destruction as the explosion.
 */
namespace CornerOffice.Tests.Weapons;

/// <summary>How characters take weapons into their hands, and lose them.</summary>
public sealed class HoldingTests : IDisposable
{
    private readonly Ring _ring = new();

    private CharacterMovement Hero => _ring.Hero.Movement;
    private CharacterWeaponVisibility Hands => Hero.WeaponVisibility;
    private WeaponType?[] Held => [.. Hero.GetComponentsInChildren<Weapon>().Select(static weapon => weapon.Type)];

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void EveryWeaponAppearsAtTheFistInItsOwnSize()
    {
        // Counts the joints before any weapon is shown. Hiding a weapon must bring the number back
        // to this, or joints would pile up on the hero.
        var joints = Scenes.FindAll<ConfigurableJoint>().Length;
        foreach (var type in WeaponType.AllWeaponTypes.Where(static type => type.prefab != null))
        {
            Hands.ShowWeapon(type);
            _ring.Run(0.05f);
            var weapon = Hands.CurrentWeapon!.Transform;
            // A type for both hands puts one weapon into each, so its type is listed twice.
            Assert.Equal(type.attachedTo == WeaponType.WeaponAttachTo.BothHands ? [type, type] : [type], Held);
            var fist = type.attachedTo == WeaponType.WeaponAttachTo.LeftHand ? Hero.LeftHandEnd : Hero.RightHandEnd;
            Assert.True(Vector3.Distance(weapon.Position, fist.Position) < 0.1f, $"{type.Name} is at the fist");
            // Compares the size in the world with the prefab's own, since the scale of the hand
            // would otherwise carry over to the weapon.
            Assert.Equal(type.prefab!.Transform.LocalScale.X, weapon.LossyScale.X, 0.01f);

            Hands.HideWeapon(type);
            // Destruction takes effect by the end of a frame, so the hand is checked after one.
            _ring.Frame();
            Assert.Empty(Held);
            Assert.Equal(joints, Scenes.FindAll<ConfigurableJoint>().Length);
        }
    }

    [Fact]
    public void AnAlwaysShownWeaponComesBackAfterEachMove()
    {
        Hands.SetAlwaysShownWeaponType(WeaponType.Phone);
        // Setting the type doesn't show the weapon yet in this test. The end of a movement state
        // does, and the two attempts to hide it afterwards must fail.
        Hands.HasExittedMovementState();
        Hands.HideWeapon(WeaponType.Phone);
        Hands.HideAllWeapons();
        Assert.Equal([WeaponType.Phone], Held);

        // Pairs each move with what the hand holds meanwhile. Broom 2 shows a pike, and Reload
        // shows nothing, so the phone must give way even to a move without a weapon.
        var moves = new (string, WeaponType[])[]
        {
            ("Hammer", [WeaponType.Hammer]), ("Chainsaw", [WeaponType.Chainsaw]), ("Broom 2", [WeaponType.Pike]), ("Reload", []),
        };
        foreach (var (move, during) in moves)
        {
            _ring.Play(move);
            _ring.Run(0.1f);
            Assert.Equal(during, Held);
            _ring.WaitFor(() => Held.SequenceEqual([WeaponType.Phone]), 3);
        }
    }

    /// <summary>Heroes stand with raised fists. A briefcase that pointed along the arm would cover the face.</summary>
    [Fact]
    public void ABriefcaseHangsFromTheFistExceptWhenItIsSwung()
    {
        Hands.SetAlwaysShownWeaponType(WeaponType.Briefcase);
        Hands.HasExittedMovementState();
        _ring.Run(0.5f);
        Assert.True(Case().Up.Y > 0.99f);

        _ring.Play("Briefcase 2");
        // A value below 0.5 means a tilt of more than 60 degrees, while 0.99 allows about 8.
        _ring.WaitFor(() => Case().Up.Y < 0.5f, 0.3f);
        _ring.Run(1);
        Assert.True(Case().Up.Y > 0.99f);

        // Looks the weapon up anew on each call, because the move may replace it with another
        // copy.
        Transform Case() => Hands.CurrentWeapon!.Transform.Find("Body")!;
    }

    [Fact]
    public void ADeadEnemyDropsItsAlwaysShownWeapon()
    {
        var enemy = _ring.SendSturdy(5)[0].Movement;
        enemy.WeaponVisibility.SetAlwaysShownWeaponType(WeaponType.Phone);
        // The enemy dies in the middle of a move that shows another weapon. Still, the phone is
        // what must lie on the floor, and the hammer must be gone.
        enemy.PlayMovementState(Assets.Find<CharacterMovementState>("Hammer"), forceInterrupt: true);
        enemy.Unit.Kill();
        _ring.Run(2);
        var dropped = Assert.Single(Scenes.FindAll<Weapon>());
        Assert.True(dropped.HasBeenDropped && dropped.Type == WeaponType.Phone && enemy.WeaponVisibility.CurrentWeapon == null);
        Assert.InRange(dropped.Transform.Position.Y, -0.1f, 0.4f);
    }

    /// <summary>
    /// A weapon that finds itself in a wall passes through everything. A dropped weapon must not do that, or it would fall through the
    /// floor.
    /// </summary>
    [Fact]
    public void AWeaponDroppedInAWallLandsOnTheFloor()
    {
        var collator = Figures.Spawn(6, template: "collator").RequireComponent<Unit>();
        _ring.Run(0.5f);
        var stapler = collator.Movement.WeaponVisibility.CurrentWeapon!;
        // The wall is a trigger, so that the weapon can fall out of it.
        Figures.Build(stapler.Transform.Position, Vector3.One * 0.3f).RequireComponent<BoxCollider>().IsTrigger = true;

        // At 1000 frames a second, several frames pass between the enemy's death and the next physics step, which disables the Weapon
        // component. In each of these frames, the weapon could check for walls again.
        _ring.Rate = 1000;
        // At this rate, 0.002 s is two frames, so the check for walls is due again before the next
        // physics step.
        stapler.Author("_wallCheckDelay", 0.002f);
        collator.Kill();
        _ring.Run(1.5f);
        Assert.True(stapler.HasBeenDropped);
        Assert.InRange(stapler.Transform.Position.Y, -0.1f, 0.4f);
    }

    [Theory]
    [InlineData("Axe")]
    [InlineData("Baton")]
    [InlineData("Broom")]
    [InlineData("Pike")]
    public void TheMutationOfHandClapBreaksAnEnemysWeaponForGood(string name)
    {
        var enemy = _ring.SendSturdy(2.5f)[0].Movement;
        var type = ScriptableEnum.GetValue<WeaponType>(name);
        enemy.WeaponVisibility.SetAlwaysShownWeaponType(type);
        enemy.WeaponVisibility.ShowWeapon(type);
        _ring.Play("Hand Clap 2");
        _ring.WaitFor(() => enemy.WeaponVisibility.CurrentWeapon == null, 1);

        _ring.Run(1.5f);
        // Asking for the broken weapon again must not bring it back.
        enemy.WeaponVisibility.ShowWeapon(type);
        Assert.Empty(Scenes.FindAll<Weapon>());
        // A broken weapon leaves two pieces. The height shows that neither has fallen through the
        // floor.
        Assert.Equal(2, Scenes.FindAll<Gib>().Count(static piece => piece.Transform.Position.Y > -0.5f));
    }

    [Theory]
    [InlineData(0.5f, 0.6f)]
    [InlineData(9, 0.2f)]
    [InlineData(-9, 1.4f)]
    public void APoleSnapsWhereItIsStruckButNotAtItsEnds(float along, float topLength)
    {
        // The struck point is limited to z -0.3 to 0.9, and the top piece reaches from there to
        // 1.1. A hit at 0.5 leaves 1.1 - 0.5 = 0.6, one at 9 leaves 1.1 - 0.9 = 0.2, and one at -9
        // leaves 1.1 + 0.3 = 1.4. The bottom piece is the rest of the pole.
        var broom = EngineObject.Instantiate(WeaponType.Broom.prefab!, Vector3.Up * 3, Quaternion.Identity);
        var pole = broom.RequireComponent<PoleSliceGib>();
        // The pole reaches from z -0.5 to 1.1, and breaks at least 0.2 from its ends.
        broom.DestroyWeapon(Vector3.Zero, explosiveForce: 0, new(0.3f, 3, along));
        Assert.Equal(topLength, pole.topGib.Transform.LocalScale.Z, 0.01f);
        Assert.Equal(pole.poleLength - topLength, pole.bottomGib.Transform.LocalScale.Z, 0.01f);
    }

    [Theory]
    [InlineData(false, 3, false)]
    [InlineData(true, 3, true)]
    [InlineData(true, 9, false)]
    public void APikeThatLocksOnRisesToTheHeadOfANearEnemy(bool locksOn, float enemyX, bool rises)
    {
        // An enemy at 3 is nearer than the minimum of 4 set below, and one at 9 is beyond the
        // maximum of 6.
        _ring.SendSturdy(enemyX);
        Hands.ShowWeapon(WeaponType.Pike);
        var pike = Hands.CurrentWeapon!.RequireComponent<WeaponMaintainDirection>();
        (pike.shouldLockOntoPlayer, pike.lockOnDistanceMin, pike.lockOnDistanceMax) = (locksOn, 4, 6);
        // With equal limits, the speed of turning is 5 at any distance.
        pike.lockOnSpeedMin = pike.lockOnSpeedMax = 5;
        _ring.Run(1.5f);
        var slope = pike.Transform.Forward.Y;
        Assert.True((slope > 0.15f) == rises, $"Its slope is {slope}");
    }

    [Fact]
    public void APickupGivesItsMoveOnceAfterItsDelay()
    {
        var moves = PlayerManager.Main!.Abilities.PrimaryMoveList!;
        var before = moves.MovesCount;
        var pickup = Ring.Put<WeaponCollectable>("bat-pickup", 0);
        // Stops 0.1 s before the delay ends, when the move must not have been given yet.
        _ring.Run(pickup.delay - 0.1f);
        Assert.Equal(before, moves.MovesCount);

        _ring.WaitFor(() => pickup == null, 0.3f);
        // Collects the pickup a second time after it has gone. The count must still have grown by
        // just one.
        pickup.Collect(Hero);
        Assert.Equal(before + 1, moves.MovesCount);
        Assert.Equal("Bat", moves.Moves[^1].CharacterMovementState!.Name);
    }

    [Fact]
    public void ABombInTheHandWaitsForItsTriggerAndOneHitCutsItsFuse()
    {
        Hands.ShowWeapon(WeaponType.Phone);
        var bomb = Hands.CurrentWeapon!.GameObject.AddComponent<ExplodeDetachedWeapon>();
        bomb.Author("_reduceTimeWithCollision", true);
        bomb.Author("_spawnPrefab", Assets.Find<GameObject>("gas-cloud")!);
        // In the hand, the fuse doesn't burn until Trigger is called.
        Assert.False(_ring.RunUntil(() => bomb == null, 3.5f));

        bomb.Trigger();
        // A touch of the player's layer leaves the fuse as it is, so the bomb must outlast the
        // next 0.5 s.
        bomb.TriggerExplosion(LayerNumbers.Player);
        Assert.False(_ring.RunUntil(() => bomb == null, 0.5f));
        // Only a touch of an enemy cuts the fuse, to 0.3 seconds. A second touch changes nothing.
        bomb.TriggerExplosion(LayerNumbers.Enemy);
        Assert.False(_ring.RunUntil(() => bomb == null, 0.2f));
        // If this touch started the 0.3 s again, the bomb would still be there after the wait
        // below. As it is, 0.2 of the 0.3 s are over.
        bomb.TriggerExplosion(LayerNumbers.Enemy);
        _ring.WaitFor(() => bomb == null, 0.15f);
        // The gas cloud that the bomb leaves is a trigger.
        Assert.Single(Ring.Triggers);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(240)]
    public void ABombAboutToExplodeShakesEquallyAtAnyFrameRate(float rate)
    {
        _ring.Rate = rate;
        var bomb = Figures.Build(new(0, 8), Vector3.One, LayerNumbers.Default);
        var body = bomb.AddComponent<Rigidbody>();
        // Without gravity, the block stays at height 8 and touches nothing that could change its
        // spin.
        body.UseGravity = false;
        bomb.AddComponent<ExplodeDetachedWeapon>();
        var turned = 0f;
        // Nobody holds this bomb, so it goes off without a call to Trigger, and the loop ends with
        // the explosion.
        while (bomb != null)
        {
            _ring.Frame();
            // The frame may have destroyed the bomb, and its body with it, hence the second check.
            // Speed times frame time adds up to the angle turned in radians, which is comparable
            // between frame rates.
            if (bomb != null) turned += body.AngularVelocity.Magnitude * Time.Delta;
        }
        Assert.InRange(turned, 60, 90);
    }

    [Fact]
    public void AnExplosionEndsOnlyItsOwnWarningSound()
    {
        Hands.ShowWeapon(WeaponType.Phone);
        var bomb = Hands.CurrentWeapon!.GameObject.AddComponent<ExplodeDetachedWeapon>();
        bomb.Author("_warningSound", Assets.Find<EffectSoundBank>("Warning")!);
        bomb.Trigger();
        // Gives the warning time to play to its end, so that its sound is free for others while
        // the bomb still waits.
        _ring.Run(0.8f);

        // The sound of the warning has been returned to the pool, and is used again by one of these.
        var fire = Assets.Find<EffectSoundBank>("Fire")!;
        // ToList fetches all 40 sounds now. They loop, so one that is silent at the end must have
        // been stopped by the explosion.
        var others = Enumerable.Range(0, 40).Select(_ => fire.Fetch(RuntimeSoundPool.Instance).SetLooping(true)).ToList();
        others.ForEach(static sound => sound.Play2D());
        _ring.WaitFor(() => bomb == null, 4);
        Assert.All(others, static sound => Assert.True(sound.IsPlaying));
    }
}
