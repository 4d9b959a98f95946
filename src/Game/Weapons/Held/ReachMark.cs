namespace CornerOffice.Weapons;

/// <summary>
/// Lights up the floor around a unit that winds up a heavy blow, as far as it will reach. It goes out once the blow is over and
/// its wielder can be shoved about again.
/// </summary>
public sealed class ReachMark : Behaviour
{
    /// <summary>From the wielder's middle. The mark itself is 1 long.</summary>
    [Authored] private float _reach = 1;

    private Weapon _weapon = null!;
    private Renderer _renderer = null!;

    protected override void OnCreate()
    {
        _weapon = RequireComponentInParent<Weapon>();
        _renderer = RequireComponent<Renderer>();
    }

    /// <summary>The hand carries it along, but it stays on the floor.</summary>
    protected override void OnLateFrame()
    {
        if (_weapon.Character is not { } wielder) return;
        var isShown = wielder.CurrentMovementState?.showWeaponType == _weapon.Type && CannotBeShoved(wielder);
        var ground = wielder.GameObject.GetOrAddComponent<ReachGround>();
        if (isShown) ground.Light(wielder);
        _renderer.Enabled = isShown;
        Transform.SetPositionAndRotation(ground.Place, ground.Direction);
        Transform.LocalScale = new Vector3(1, 1, MathF.Max(0, _reach - ground.LungedDistance)) / Transform.Parent!.LossyScale.X;
    }

    private static bool CannotBeShoved(CharacterMovement wielder) => wielder.Health.IsRockHard || wielder.IsSteady;
}
