namespace CornerOffice.Tests;

/// <summary>Creates figures and a floor for tests.</summary>
internal static class Figures
{
    public static void LayFloor() => Build(new(0, -0.5f, 0), new(200, 1, 20));

    /// <summary>Creates a solid box, for example a wall, a ledge or a floor.</summary>
    public static GameObject Build(Vector3 center, Vector3 size, int layer = LayerNumbers.Ground)
    {
        var thing = new GameObject("Thing") { Layer = layer };
        thing.Transform.Position = center;
        thing.AddComponent<BoxCollider>().Size = size;
        return thing;
    }

    /// <summary>
    /// Creates a figure in a level that is seen from the side. The figure dies if it is more than 16 units from the middle, because that
    /// is outside the tower.
    /// </summary>
    public static GameObject Spawn(float x, float y = 0, string template = "hero")
    {
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Normal Tower")!);
        return EngineObject.Instantiate(Assets.Find<GameObject>(template)!, new(x, y, 0), Quaternion.Euler(0, 90, 0));
    }

    /// <summary>Creates the given number of players, who play from the next frame on.</summary>
    public static PlayerManager Invite(int players)
    {
        var manager = EngineObject.Instantiate(Assets.Find<GameObject>("players")!).RequireComponent<PlayerManager>();
        manager.NumberOfPlayersToStartWith = players;
        return manager;
    }

    /// <summary>Gives a figure an input that a test controls.</summary>
    public static Puppet Lead(this GameObject figure)
    {
        var puppet = figure.AddComponent<Puppet>();
        figure.RequireComponent<CharacterMovement>().InitialiseWithInput(puppet);
        return puppet;
    }

    public static Rigidbody Body(this GameObject figure, string name) => figure.Transform.Find(name)!.RequireComponent<Rigidbody>();

    public static bool IsUpright(this GameObject figure) =>
        figure.Body("Torso").Transform.Up.Y > 0.95f && figure.Body("Spine2").Transform.Up.Y > 0.85f;

    /// <summary>Returns the health that a unit has lost.</summary>
    public static float Loss(this Unit unit) => unit.Health.MaxHealth - unit.Health.CurrentHealth;

    /// <summary>Kills a unit with exactly as much damage as it needs. After a much harder blow, there would be no corpse.</summary>
    public static void Kill(this Unit unit)
    {
        unit.Health.TakeDamage(new(owner: null, unit.Health.CurrentHealth, DamageType.Melee, data: null));
    }
}
