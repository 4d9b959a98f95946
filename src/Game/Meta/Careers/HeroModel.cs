namespace CornerOffice.Meta;

/// <summary>
/// A hero on the screen where players choose careers. It stands on a hatch and waves, with its player's colours and the build of the
/// shown career.
/// </summary>
public sealed class HeroModel : Behaviour
{
    private const float LaunchSpeed = 5.2f;
    private const float LaunchGravity = 20;
    private const float FallDepth = 4;
    private const float ArmDrag = 40;
    private const float HandDistance = 0.4f;
    private const float AsideSpeed = 5;

    [Authored, Template] private Hero _heroPrefab = null!;
    [Authored] private CharacterMovementState _waveState = null!;
    [Authored] private CharacterMovementState _launchState = null!;

    /// <summary>
    /// The closed hatch on which the hero stands. It is removed when the hero jumps off, so that the hero can fall through.
    /// </summary>
    [Authored] private GameObject _hatch = null!;

    /// <summary>The colours for a career that is not unlocked. They show only the hero's outline.</summary>
    [Authored] private VontelColorConfig _lockedColors = null!;

    private float _aside;
    private Player? _player;
    private OfficeArchitype? _shown;

    /// <summary>
    /// How far to the right of the middle of its player's part of the screen the hero stands, as a fraction of the screen's width. The hero
    /// moves there slowly.
    /// </summary>
    public float Aside { get; set; }

    public Hero? Hero { get => field.OrNull(); private set; }

    protected override void OnFrame()
    {
        if (_player == null || _hatch == null) return;
        _aside = MathUtils.Approach(_aside, Aside, AsideSpeed);
        TakeSeat();
    }

    /// <summary>Sets the player whose hero this is. Without a player, the hatch is hidden.</summary>
    public void AssignPlayer(Player? player)
    {
        _player = player;
        GameObject.SetActive(player != null);
        if (player != null) Show(null, isLocked: false);
    }

    /// <summary>Shows a career. Each one gets a new hero, because a body can be shaped only once.</summary>
    public void Show(OfficeArchitype? archetype, bool isLocked)
    {
        if (_player == null || (Hero != null && archetype == _shown)) return;
        _shown = archetype;
        if (Hero != null)
        {
            Hero.GameObject.SetActive(false);
            Destroy(Hero.GameObject);
        }
        TakeSeat();
        Hero = Instantiate(_heroPrefab, Transform.Position, Quaternion.LookRotation(Vector3.Back));
        Hero.RequireComponent<CharacterColors>().SetColorConfig(isLocked ? _lockedColors : _player.Details.Colors);
        Hero.Movement.SetMovingOnXZPlane(onXZ: true, Vector3.Back);
        if (archetype is not null) Hero.Movement.SetupArchitype(archetype);
        if (!isLocked) Hero.Movement.PlayMovementState(_waveState, true);
    }

    public void Launch()
    {
        if (Hero == null) return;
        Destroy(_hatch);
        Hero.Movement.PlayMovementState(_launchState, true);
        StartRoutine(Fly(Hero));
    }

    /// <summary>Moves the hatch and the hero sideways, to their place in the player's part of the screen.</summary>
    private void TakeSeat()
    {
        var camera = Camera.Main!;
        var seat = (PlayerManager.AllPlayers.IndexOf(_player!) + 0.5f) * HudSeats.Share + _aside;
        var depth = Vector3.Dot(Transform.Position - camera.Transform.Position, camera.Transform.Forward);
        var shift = Vector3.Right * (camera.ViewportToWorldPoint(new(seat, 0.5f, depth)).X - Transform.Position.X);
        if (shift.Magnitude < 0.01f) return;
        Transform.Position += shift;
        if (Hero != null) Hero.Movement.CharacterPhysics.TeleportPosition(shift, stopMotion: false);
    }

    /// <summary>Throws the hero up by the waist, with the arms trailing behind. Hides the hero after the fall.</summary>
    private static IEnumerator Fly(Hero hero)
    {
        var waist = hero.Movement.Torso;
        var lowest = waist.Position.Y - FallDepth;
        Rigidbody[] arms = [hero.Movement.LeftHand, hero.Movement.RightHand];
        for (var speed = LaunchSpeed; waist.Position.Y > lowest; speed -= LaunchGravity * Time.Delta)
        {
            waist.Velocity = Vector3.Up * speed;
            foreach (var arm in arms)
            {
                var hand = arm.Transform.TransformPoint(Vector3.Up * HandDistance);
                arm.AddForceAtPosition(Vector3.Down * (speed * Time.Delta * ArmDrag), hand, ForceMode.VelocityChange);
            }
            yield return null;
        }
        hero.GameObject.SetActive(false);
    }
}
