namespace CornerOffice.Looks;

/// <summary>Shows how a hero moves when a player steers it, with a row of pictures for each movement.</summary>
internal abstract class Steered : Look
{
    public override (int width, int height) Size => (250, 250);
    public override int Columns => 12;

    protected virtual string Course => "course";
    protected CharacterMovement Hero { get; private set; } = null!;
    protected Puppet Puppet { get; private set; } = null!;

    protected sealed override void Play()
    {
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Normal Tower")!);
        EngineObject.Instantiate(Assets.Find<GameObject>(Course)!);
        SetUpCamera();
        Steer();
    }

    protected abstract void Steer();

    /// <summary>
    /// Replaces the hero with a new one, and lets that one run to the left (<paramref name="way"/> -1) or to the right (1), or stand
    /// still (0), for some seconds.
    /// </summary>
    protected void Place(float x, float y = 0, int way = 0, float seconds = 0.7f, string template = "hero")
    {
        if (Hero != null) EngineObject.DestroyImmediate(Hero.GameObject);
        Hero = EngineObject.Instantiate(Assets.Find<CharacterMovement>(template)!, new(x, y, 0), Quaternion.Euler(0, 90, 0));
        Puppet = Hero.GameObject.AddComponent<Puppet>();
        Hero.InitialiseWithInput(Puppet);
        Puppet.Way = way;
        Run(seconds);
    }

    /// <summary>Starts something, and takes a row of pictures of what follows.</summary>
    protected void Row(string name, float interval, Action? begin = null)
    {
        begin?.Invoke();
        for (var i = 0; i < Columns; i++)
        {
            var (x, y) = ((Vector2)Hero.Torso.Position);
            Camera.Main!.Transform.Position = new(x, 0.9f + MathF.Max(y > 0 ? 0.6f * y : y, y - 1.2f), -8);
            Picture(i == 0 ? name : $"{i * interval:0.00} s");

            // The picture itself has taken one frame.
            Run(interval - 1 / 60f);
        }
    }

    /// <summary>Changes something, such as the buttons that are held, and then lets the game run for some seconds.</summary>
    protected void Let(float seconds, Action change)
    {
        change();
        Run(seconds);
    }

    private static void SetUpCamera()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Orthographic = true;
        camera.OrthographicSize = 2;
        camera.Clear = CameraClear.Color;
        camera.Background = new(0.42f, 0.45f, 0.52f);
    }
}
