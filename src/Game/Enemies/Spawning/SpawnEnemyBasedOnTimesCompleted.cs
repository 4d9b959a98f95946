namespace CornerOffice.Enemies;

/// <summary>Puts another enemy in its place for each win of the mode; the last one stays for good.</summary>
public sealed class SpawnEnemyBasedOnTimesCompleted : Behaviour
{
    [Authored, Template] private GameObject[] _prefabsByTimesCompleted = [];
    [Authored] private bool _isBoss = true;

    /// <summary>Shows who came.</summary>
    [Authored] private TextMesh? _titleSign;

    protected override void OnBegin()
    {
        if (_prefabsByTimesCompleted.Length == 0) return;
        var wins = GameSaveDataController.CurrentTimesCompleted;
        var template = _prefabsByTimesCompleted[Math.Min(wins, _prefabsByTimesCompleted.Length - 1)];
        var enemy = Instantiate(template, Transform.Position, Transform.Rotation, Transform.Parent);
        if (!_isBoss) return;
        var bar = enemy.GetComponent<HealthBarAssignment>() ?? enemy.AddComponent<HealthBarAssignment>();
        if (_titleSign != null && bar.Title != "") _titleSign.Text = bar.Title;
    }
}
