namespace CornerOffice.Moves;

/// <content>Messages that add things to the scene, or break them.</content>
public sealed partial class SendAnimationMessages
{
    /// <summary>
    /// Adds an object at the torso. If it is an <see cref="Explosion"/>, it explodes at once, and this character gets the credit for it.
    /// </summary>
    public void SpawnObject(GameObject? gO)
    {
        if (gO != null && Spawn(gO, Unit.Position).TryGetComponent<Explosion>(out var explosion)) explosion.Setup(_movement);
    }

    public void SpawnObjectAtHands(GameObject? gO)
    {
        if (gO != null) Spawn(gO, _movement.BetweenHandsPosition);
    }

    /// <summary>
    /// Moves the character away quickly, and creates the message's <see cref="AnimationMessageData.spawnObject"/> where the character was.
    /// The object stands at height 0, where the floor of levels seen from above is.
    /// </summary>
    public void CreateStrawman(AnimationMessageData data)
    {
        Recoil(data);
        if (data.spawnObject != null) Instantiate(data.spawnObject, Unit.Position.WithY(0), _movement.XZFacingRotation);
    }

    /// <summary>
    /// Breaks all breakable weapons around the tip of the character's weapon, or around the fist if there is no weapon. Spares the
    /// character's own weapon and, unless friendly fire is on, those of friends.
    /// </summary>
    public void BreakWeapons(AnimationMessageData data)
    {
        var origin = (_movement.WeaponVisibility.CurrentWeapon?.firePoint ?? _movement.RightHandEnd).Position;
        var met = new HashSet<Weapon>();
        foreach (var collider in Surroundings.InSphere(origin, data.range, LayerMasks.PlayerProjectile | LayerMasks.EnemyProjectile))
            if (collider.GetComponentInParent<Weapon>() is { weaponCanBeBroken: true } weapon && !IsOnOwnSide(weapon) && met.Add(weapon))
                weapon.DestroyWeapon(data.instantForce, data.forwardForce, origin);
    }

    private bool IsOnOwnSide(Weapon weapon) => weapon.Character is { } wielder
        && (wielder == _movement || (wielder.Unit.Faction == Unit.Faction && !LevelManager.FriendlyFire));

    private GameObject Spawn(GameObject template, Vector3 position)
    {
        var thing = Instantiate(template, position, Quaternion.Identity, _movement.Transform.Parent);
        if (!thing.TryGetComponent<EnemyMovementTrigger>(out var area)) return thing;

        // A dead character can still release gas. If the gas kills somebody, the kill is credited to the hero who last hurt the dead
        // character.
        area.Setup(Unit, culprit: Unit.Health.IsAlive ? null : Unit.Health.Thrower);
        return thing;
    }
}
