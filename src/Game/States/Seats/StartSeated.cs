namespace CornerOffice.States;

/// <summary>Has a character of a scene begin the day on its chair.</summary>
public sealed class StartSeated : Behaviour
{
    /// <summary>Without one, the nearest chair.</summary>
    [Authored] private OfficeChair? _chair;

    [Authored] private CharacterMovementState _seatedState = null!;

    private readonly List<Collider> _near = [];
    private bool _hasSeated;

    protected override void OnFrame()
    {
        if (_hasSeated) return;
        if (_chair == null) _chair = FindChair();
        if (_chair == null) return;

        var character = RequireComponent<CharacterMovement>();
        character.SittingOnChair = _chair;
        character.PlayMovementState(_seatedState, true);
        _hasSeated = true;
    }

    /// <summary>In levels seen from the side, the furniture stands behind the fighters.</summary>
    private OfficeChair? FindChair()
    {
        var place = LevelManager.MovingOnXZ
            ? Transform.Position + Vector3.Up * 0.5f - Transform.Forward * 0.5f
            : Transform.Position + new Vector3(0, 1, 1.4f);
        _near.Clear();
        Physics.OverlapSphere(place, 1, _near, LayerMasks.Default | LayerMasks.Ground);
        foreach (var collider in _near)
            if (collider.GetComponentInParent<OfficeChair>() is { } chair && chair.CanSitBeSatOn()) return chair;
        return null;
    }
}
