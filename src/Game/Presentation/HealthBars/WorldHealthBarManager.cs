namespace CornerOffice.Presentation;

/// <summary>Creates the health bars over characters, as its children. Disabling this object hides all of them.</summary>
public sealed class WorldHealthBarManager : SingletonBehaviour<WorldHealthBarManager>
{
    [Authored, Template] private WorldHealthBar _healthBarPrefab = null!;

    public void SpawnNewBar(Health health, Vector3 position) =>
        Instantiate(_healthBarPrefab, position, Transform.Rotation, Transform).characterHealth = health;
}
