namespace CornerOffice.Enemies;

/// <summary>
/// Creates an enemy that depends on how often the mode has been won. After the end of the list, its last enemy always comes.
/// </summary>
public sealed class SpawnEnemyBasedOnTimesCompleted : Behaviour
{
    [Authored, Template] private GameObject[] _prefabsByTimesCompleted = [];

    /// <summary>Whether the enemy gets the health bar of a boss.</summary>
    [Authored] private bool _isBoss = true;

    /// <summary>A sign that shows the name of the enemy.</summary>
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
