namespace CornerOffice.LevelBuilder;

/// <summary>
/// Shows how far the heroes have come in the facility. The marker moves on while the waves of a room are fought. The bar is hidden while
/// a boss's health bar is shown.
/// </summary>
public sealed class LevelProgressBarXZ : Behaviour
{
    private const float IconDrop = 50;

    /// <summary>The marker. Its parent is the whole bar.</summary>
    [Authored] private Image _mapProgress = null!;

    /// <summary>The length of the bar, in units of its canvas.</summary>
    [Authored] private float _mapLength = 1000;
    [Authored] private Transform _roomIconParent = null!;
    [Authored] private Image _roomIcon = null!;

    private float _roomLengthInBar;

    protected override void OnBegin()
    {
        if (!LevelGeneratorXZ.HasInstance)
        {
            GameObject.SetActive(false);
            return;
        }
        var rooms = LevelGeneratorXZ.Instance.RoroduzadRoomList.Count;
        _roomLengthInBar = 1f / rooms;
        for (var i = 0; i <= rooms; i++)
        {
            var icon = Instantiate(_roomIcon, _roomIconParent);
            icon.Enabled = true;
            icon.Transform.LocalPosition = new(PlaceOf(_roomLengthInBar * i), -IconDrop, 0);
        }
    }

    protected override void OnFrame()
    {
        var inRoom = Mathf.Clamp01(EnemyWaveSpawner.Instance.WaveProgress) * _roomLengthInBar;
        _mapProgress.Transform.LocalPosition = new(PlaceOf(Mathf.Clamp01(inRoom + LevelGeneratorXZ.Instance.CurrentRoomProgress)), 0, 0);

        var bar = _mapProgress.Transform.Parent!.GameObject;
        if (!HideUI.ShowingEverything) bar.SetActive(false);
        else if (EnemyHealthBar.HasInstance) bar.SetActive(!EnemyHealthBar.Instance.IsDisplaying);
    }

    private float PlaceOf(float progress) => (progress - 0.5f) * _mapLength;
}
