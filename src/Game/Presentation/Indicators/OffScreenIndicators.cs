namespace CornerOffice.Presentation;

/// <summary>
/// Shows an arrow at the lower edge of the screen while its hero is below that edge, so that the other players know where the hero is.
/// </summary>
public sealed class OffScreenIndicators : Behaviour
{
    private const float Margin = 0.5f;

    private Unit _unit = null!;
    private RectTransform? _playerIndicator;

    private bool IsLeftBelow => _unit.Health.IsAlive && PlayerManager.PlayerCount > 1
        && CameraManager.HasInstance && _unit.Movement.Position.Y < CameraManager.Instance.MinY - Margin;

    protected override void OnBegin()
    {
        _unit = RequireComponent<Unit>();
        if (PlayerIndicators.HasInstance) _playerIndicator = PlayerIndicators.Instance.indicators[_unit.ControllingPlayerIndex];
        else Destroy(this);
    }

    protected override void OnFrame()
    {
        // A dead hero must not change the arrow, because it now belongs to the player's next hero.
        if (_playerIndicator == null || _unit.ControllingPlayer is not { } player || player.VontelHero != _unit.Hero) return;
        var isShown = IsLeftBelow;
        _playerIndicator.GameObject.SetActive(isShown);
        if (!isShown) return;
        var x = CameraManager.Instance.MainCamera.WorldToScreenPoint(_unit.Movement.Position).X;
        _playerIndicator.Position = new(x, _playerIndicator.Position.Y, 0);
    }

    protected override void OnDestroy()
    {
        if (_playerIndicator != null) _playerIndicator.GameObject.SetActive(false);
    }
}
