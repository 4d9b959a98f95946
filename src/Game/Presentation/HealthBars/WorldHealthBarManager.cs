namespace CornerOffice.Presentation;

/// <summary>Lets health bars float over heads.</summary>
public abstract class WorldHealthBarManager : SingletonBehaviour<WorldHealthBarManager>
{
    public abstract void SpawnNewBar(Health health, Vector3 position);
}
