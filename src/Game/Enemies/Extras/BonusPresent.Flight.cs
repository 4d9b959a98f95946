namespace CornerOffice.Enemies;

/// <content>How a present moves: it hovers, drifts toward a hero who is near, and flies to the hero who collects it.</content>
public sealed partial class BonusPresent
{
    private const float HoverHeight = 1.2f;
    private const float HoverReach = 1.6f;
    private const float DriftRange = 4;
    private const float ArrivalDistance = 0.2f;
    private const float FirstSuctionSpeed = 18;
    private const float SuctionGrowthPerSecond = 36;

    /// <summary>
    /// Above this suction speed, a present always gets closer to its collector, however fast the collector runs. The present reaches the
    /// speed after a third of a second, and hops until then.
    /// </summary>
    private const float SuctionSpeedToCatchUp = 30;
    private const float MinApproach = 8;

    private const float ExtraRangePerPickup = 0.13f;

    /// <summary>How much each <see cref="HospitalMeal"/> adds to <see cref="PassiveManager.ExtraCollectionRange"/>.</summary>
    private const float LastingRangePerMeal = 0.015f;

    /// <summary>The point at which the present is pushed. It is slightly above the middle, so that the present tumbles.</summary>
    private static readonly Vector3 _pushOffset = new(0, 0.1f, 0);

    [Authored] private bool _hover = true;

    /// <summary>Whether the present drifts toward a hero who is near.</summary>
    [Authored] private bool _isAttractedToPlayer;

    /// <summary>Whether the present flies to its collector, and grants nothing before it arrives.</summary>
    [Authored] private bool _suckTowardsWhenCollected;
    [Authored] private bool _rollWhenSucking;

    /// <summary>Whether the present is drawn on the Effects layer while it flies to its collector.</summary>
    [Authored] private bool _collectOnEffectsLayer;

    /// <summary>The part that glows more and more while the present flies to its collector.</summary>
    [Authored] private Renderer? _suckingGlowRenderer;

    /// <summary>Whether the present glows when it appears, and fades until it can be collected.</summary>
    [Authored] private bool _fadeFromGlowing;

    private CharacterMovement? _suckingTowardsCharacter;
    private bool _isSuckingTowardsHero;
    private bool _addExtraCollectionRange;
    private float _suctionSpeed = FirstSuctionSpeed;
    private Vector3 _rollVector;
    private float _rollM = 0.8f;
    private float _timeCounter = -0.5f;

    protected override void OnPhysicsStep()
    {
        var position = _rigidbody.Position;
        if (!_hover || !Physics.SphereCast(position, 0.3f, Vector3.Down, out var ground, HoverReach, LayerMasks.Ground)) return;
        _timeCounter += Time.Delta;
        var height = ground.Point.Y + HoverHeight + 0.2f * MathF.Sin(4 * _timeCounter);
        _rigidbody.Velocity *= 1 - 9 * Time.Delta;
        _rigidbody.AddForce(Vector3.Up * ((height - position.Y) * 100 * Time.Delta), ForceMode.VelocityChange);
    }

    /// <summary>Makes the present increase the collection range of all heroes for the rest of the run when it is collected.</summary>
    public void CanIncreaseCollectionRange() => _addExtraCollectionRange = true;

    /// <summary>Makes the present hop up and away from a character, and then fly to the character through everything.</summary>
    public void StartSucking(CharacterMovement character)
    {
        _suckingTowardsCharacter = character;
        _isSuckingTowardsHero = true;
        ShowWhatIsInIt();

        // Many players hit a present, although it comes by itself. This hit must not end their combo.
        character.HasStruckThing();
        foreach (var collider in GetComponentsInChildren<Collider>()) collider.Enabled = false;
        _rigidbody.UseGravity = false;
        _rigidbody.Constraints = RigidbodyConstraints.None;
        _rigidbody.AddForce(Vector3.Up - 5 * (character.Position - Transform.Position).Normalized, ForceMode.VelocityChange);
        if (!_collectOnEffectsLayer) return;
        foreach (var model in GetComponentsInChildren<Model>()) model.GameObject.Layer = LayerNumbers.Effects;
    }

    private void ChooseRoll() =>
        _rollVector = new(15 * (Random.Range(0, 5) - 2), 3 * (Random.Range(0, 5) - 2), RandomUtils.CoinToss() ? 52 : -52);

    private void FlyToCollector()
    {
        // A heart would be wasted on a hero who has died since it was collected.
        var hasCollectorDied = _suckingTowardsCharacter == null || !_suckingTowardsCharacter.Health.IsAlive;
        if (hasCollectorDied && FindNearestTaker() is { } friend) _suckingTowardsCharacter = friend.Movement;
        if (_suckingTowardsCharacter == null)
        {
            Expire();
            return;
        }
        if (_rollWhenSucking) Roll();
        var way = _suckingTowardsCharacter.Position - Transform.Position;
        if (way.Magnitude >= ArrivalDistance) Accelerate(way.Normalized);

        // A promotion that arrived during another one would be lost.
        else if (!IsPromotion || !UpgradeMenuContoller.IsOpen) Arrive(_suckingTowardsCharacter);
    }

    private void Roll()
    {
        _rigidbody.AddTorque(_rollVector * Time.Delta, ForceMode.Impulse);
        _rollVector *= 1 - 3 * Time.Delta;
        _rigidbody.Drag *= 1 - 0.4f * Time.Delta;
        _rigidbody.AngularDrag *= 1 - 0.4f * Time.Delta;
        _rollM = Mathf.MoveTowards(_rollM, 0, 0.8f * Time.Delta);
    }

    private void Accelerate(Vector3 direction)
    {
        _rigidbody.Velocity *= 1 - Time.Delta * (0.05f * _suctionSpeed + 1);
        _suctionSpeed += SuctionGrowthPerSecond * Time.Delta;
        if (_rollWhenSucking)
        {
            Push(direction * (_suctionSpeed * (1 - _rollM)), Transform.Right);
            Push(Transform.Right * ((_suctionSpeed + 14) * _rollM), Vector3.Zero);
        }
        else Push(direction * _suctionSpeed, _pushOffset);
        if (_suctionSpeed > SuctionSpeedToCatchUp) CatchUp(_suckingTowardsCharacter!.Torso.Velocity, direction);
        SetGlow((_suctionSpeed - FirstSuctionSpeed) / 26);
    }

    private void CatchUp(Vector3 collectorVelocity, Vector3 direction)
    {
        if (Vector3.Dot(_rigidbody.Velocity - collectorVelocity, direction) < MinApproach)
            _rigidbody.Velocity = collectorVelocity + direction * MinApproach;
    }

    private void Arrive(CharacterMovement collector)
    {
        HandOver(collector);
        collector.AddExtraCollectRange(PassiveManager.Current.CollectionRangeMultiplier * ExtraRangePerPickup);
        if (_addExtraCollectionRange) PassiveManager.Current.IncreaseCollectionRange(LastingRangePerMeal);
    }

    private void DriftToNearestHero()
    {
        if (FindNearestTaker() is not { } hero) return;
        var way = hero.Position - Transform.Position;
        if (hero.Floor != FloorHolder.StoreyAt(Transform.Position.Y) || MathF.Abs(way.X) >= DriftRange || CouldWaitFor(hero.Health)) return;
        var direction = way.Normalized;
        var lift = 13 + 16 * MathF.Max(direction.Y, 0);
        Push(direction * 8 + Vector3.Up * lift, _pushOffset);
    }

    /// <summary>Returns the nearest living hero who has a use for the present, or null.</summary>
    private Unit? FindNearestTaker() =>
        UnitManager.HasInstance ? UnitManager.Instance.GetClosestHeroFromObject(Transform, collectible: this) : null;

    private void Push(Vector3 acceleration, Vector3 offset) =>
        _rigidbody.AddForceAtPosition(acceleration * Time.Delta, _rigidbody.Position + offset, ForceMode.VelocityChange);

    private void FadeGlow()
    {
        var glow = _startDelay > 0 ? delay / _startDelay : 0;
        SetGlow(glow);
        _fadeFromGlowing = glow > 0;
    }

    private void SetGlow(float share)
    {
        if (_suckingGlowRenderer == null) return;
        var glow = Color.Lerp(new(0.5f, 0.5f, 0.5f), new(1.9f, 1.751f, 0.03f, 1.9f), Mathf.Clamp01(share));
        _suckingGlowRenderer.Material.emission = glow;
    }
}
