namespace CornerOffice.Character;

/// <summary>Finds the collectibles within a character's reach, and takes them.</summary>
public sealed class Collector(CharacterMovement character)
{
    private const float SecondsBeforeDraining = 2;
    private const float SideViewSearchMargin = 10;
    private const float TopDownSearchRadius = 3;
    private const float SightShortfall = 0.2f;
    private const float Everywhere = 10000;

    /// <summary>
    /// Extra reach for things that were in reach before. A hero who stops at the edge moves back a little, and must still get what the
    /// prompt offered.
    /// </summary>
    private const float SlackOnceInReach = 0.4f;

    /// <summary>
    /// Seconds for which a press of the Use key still takes a thing that has just been left. This allows for a press that comes just as
    /// the prompt disappears.
    /// </summary>
    private const float SecondsToUseWhatWasLeft = 0.5f;

    /// <summary>Things that wait for the Use key, and when they were last in reach.</summary>
    private readonly Dictionary<ICollectible, float> _offers = [];

    private readonly List<ICollectible> _inReach = [];

    /// <summary>
    /// The things that the Use key is meant for in this frame, even if they can't be taken yet. A thing that the key has just taken is
    /// included.
    /// </summary>
    private readonly List<ICollectible> _toUse = [];

    private readonly List<ICollectible> _tested = [];
    private readonly List<Collider> _colliders = [];
    private float _lastCollectionTime = -1;

    public float ExtraRange { get; private set; }

    private Vector3 Center => character.Torso.WorldCenterOfMass;
    private static bool IsLevelEnding => LevelManager.HasInstance && LevelManager.Instance.IsEnding;

    /// <summary>Adds to the reach. The longer the reach already is, the less is added.</summary>
    public void AddExtraRange(float extra)
    {
        var passive = PassiveManager.Current.ExtraCollectionRange;
        ExtraRange += Mathf.Clamp01(1.3f - ExtraRange / 5) * (passive + extra);
        _lastCollectionTime = Time.Now + 6 * passive;
    }

    public void ResetRange()
    {
        ExtraRange = 0;
        _lastCollectionTime = -1;
    }

    /// <summary>Slowly removes what pickups have added to the reach. What passives add stays.</summary>
    public void DrainRange()
    {
        var passive = PassiveManager.Current.ExtraCollectionRange;
        var least = 5 * passive + 12 * passive * passive;
        if (Time.Now - _lastCollectionTime > SecondsBeforeDraining) ExtraRange -= Time.Delta;
        ExtraRange = MathF.Max(ExtraRange, least);
    }

    /// <summary>Takes one thing in reach. Things that wait for the Use key are only taken if the key is pressed.</summary>
    public void CollectInReach(float extraRange)
    {
        Search(extraRange);
        foreach (var collider in _colliders)
        {
            var thing = FindUntested(collider);
            if (thing == null || !thing.IsOfUseTo(character) || !IsInReach(thing, collider, extraRange)) continue;

            Remember(thing);
            if (thing.GoesToNearest && IsAnotherNearer(thing, collider)) continue;
            if (thing.ImmediatelyCollect()) thing.Collect(character);
            else if ((character.WantsToUse || character.Input.HoldingUse()) && thing.ReadyForCollection()) Use(thing);
            else continue;
            break;
        }
        TendOffers();
    }

    /// <summary>
    /// Returns whether a thing is in reach now. A thing that has just gone out of reach doesn't count, although the Use key can still take
    /// it for a moment. Nothing is in reach while the character is stunned, while its controls are paused, as in most stories, and in the
    /// last moment of a level.
    /// </summary>
    public bool Reaches(ICollectible thing) =>
        !character.IsStunned && !character.Input.InputPaused && !IsLevelEnding && _inReach.Contains(thing);

    /// <summary>
    /// Returns whether the Use key is meant for anything other than the given chair. This includes things that can't be taken yet.
    /// </summary>
    public bool HasMoreToUseThan(OfficeChair chair)
    {
        foreach (var thing in _toUse)
            if (thing is Behaviour part && part.GetComponentInParent<OfficeChair>() != chair) return true;
        return false;
    }

    /// <summary>Takes everything in the level that can be taken without the Use key.</summary>
    public void CollectAll()
    {
        var colliders = new List<Collider>();
        Physics.OverlapSphere(Center, Everywhere, colliders, LayerMasks.Collectible);
        foreach (var thing in colliders.Select(collider => collider.GetComponentInParent<ICollectible>()).Distinct().ToList())
            if (thing != null && thing.ImmediatelyCollect() && thing.IsOfUseTo(character)) thing.Collect(character);
    }

    private void Search(float extraRange)
    {
        _colliders.Clear();
        _tested.Clear();
        _inReach.Clear();
        _toUse.Clear();
        if (!character.IsWalkingOnXZPlane) Gather(Center.WithZ(0.5f), character.BaseCollectRange + extraRange + SideViewSearchMargin);
        else if (Physics.SphereCast(Center, 0.2f, Vector3.Down, out var ground, 3, LayerMasks.Ground))
            Gather(Center.WithY(ground.Point.Y), extraRange + TopDownSearchRadius);
        else Gather(Center, character.BaseCollectRange);
    }

    private void Gather(Vector3 center, float radius) => Physics.OverlapSphere(center, radius, _colliders, LayerMasks.Collectible);

    private ICollectible? FindUntested(Collider collider)
    {
        var thing = collider.GetComponentInParent<ICollectible>();
        if (thing == null || _tested.Contains(thing)) return null;
        _tested.Add(thing);
        return thing;
    }

    private bool IsInReach(ICollectible thing, Collider collider, float extraRange)
    {
        var place = collider.Transform.Position;
        var slack = _offers.ContainsKey(thing) ? SlackOnceInReach : 0;
        return DistanceTo(place) < thing.CollectRange() + extraRange + slack && (CanSee(thing.GetPosition()) || CanSee(place));
    }

    /// <summary>
    /// Returns whether another hero is nearer to a thing. Heroes reach out in the order of their players, so without this check the first
    /// player's hero would get everything that lies between two heroes.
    /// </summary>
    private bool IsAnotherNearer(ICollectible thing, Collider collider)
    {
        if (!UnitManager.HasInstance) return false;
        var distance = DistanceTo(collider.Transform.Position);
        foreach (var hero in UnitManager.Instance.LivingHeroes)
        {
            // Stunned heroes take nothing.
            if (hero.Movement.IsStunned || !thing.IsOfUseTo(hero.Movement)) continue;
            var other = hero.Movement.Collector;
            if (other.DistanceTo(collider.Transform.Position) < distance && other.IsInReach(thing, collider, other.ExtraRange)) return true;
        }
        return false;
    }

    /// <summary>
    /// Returns the distance to a place. In levels that are seen from the side, depth does not count, and height counts little.
    /// </summary>
    private float DistanceTo(Vector3 place)
    {
        var way = place - Center;
        if (character.IsWalkingOnXZPlane) return way.WithY(0).Magnitude;
        return MathF.Max(MathF.Abs(way.X), 0.4f * way.WithZ(0).Magnitude);
    }

    private bool CanSee(Vector3 point)
    {
        var way = point - Center;
        var distance = way.Magnitude - SightShortfall;
        return distance <= 0 || !Physics.Raycast(Center, way.Normalized, distance, LayerMasks.Ground);
    }

    private void Remember(ICollectible thing)
    {
        _inReach.Add(thing);
        if (thing.ImmediatelyCollect()) return;
        if (!_offers.ContainsKey(thing)) thing.AddToListOfCollectingCharacters(character);
        _offers[thing] = Time.Now;
        if (thing.IsOffered) _toUse.Add(thing);
    }

    private void Use(ICollectible thing)
    {
        character.ForgetUsePress();
        _toUse.Add(thing);
        thing.Collect(character);
    }

    private void Forget(ICollectible thing)
    {
        if (thing.IsAlive()) thing.RemoveFromListOfCollectingCharacters(character);
        _offers.Remove(thing);
    }

    private static bool IsThere(ICollectible thing) => thing.IsAlive() && thing is Behaviour { GameObject.ActiveInHierarchy: true };

    /// <summary>Lets a press of the Use key take things that were left a moment ago, and forgets those that were left earlier.</summary>
    private void TendOffers()
    {
        foreach (var (thing, lastReached) in _offers)
        {
            if (!IsThere(thing) || Time.Now - lastReached > SecondsToUseWhatWasLeft) Forget(thing);
            else if (character.WantsToUse && thing.ReadyForCollection()) Use(thing);
        }
    }
}
