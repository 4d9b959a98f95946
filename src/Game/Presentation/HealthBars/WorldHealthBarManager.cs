namespace CornerOffice.Presentation;

/// <summary>Lets health bars float over heads. They hang on it, so that hiding it hides them all.</summary>
public sealed class WorldHealthBarManager : SingletonBehaviour<WorldHealthBarManager>
{
    [Authored, Template] private WorldHealthBar _healthBarPrefab = null!;

    public void SpawnNewBar(Health health, Vector3 position) =>
        Instantiate(_healthBarPrefab, position, Transform.Rotation, Transform).characterHealth = health;
}
