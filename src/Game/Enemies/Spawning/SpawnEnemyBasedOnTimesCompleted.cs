namespace CornerOffice.Enemies;

/// <summary>
/// Creates one enemy of a list: the first if the current mode was never won, the second after one win, and so on. When there are more
/// wins than enemies, the last enemy comes.
/// </summary>
public sealed class SpawnEnemyBasedOnTimesCompleted : Behaviour
{
    [Authored, Template] private GameObject[] _prefabsByTimesCompleted = [];

    /// <summary>Whether the enemy gets the health bar of a boss.</summary>
    [Authored] private bool _isBoss = true;

    /// <summary>A sign that shows the boss's title.</summary>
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
