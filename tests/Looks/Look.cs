namespace CornerOffice.Looks;

/// <summary>
/// Plays a part of the game with scripted input, and takes pictures of it. To add one, derive a class, and name it after what it shows:
/// <c>./look</c> finds it. <c>./test</c> plays it, too, and fails if an error is logged.
/// </summary>
internal abstract class Look
{
    /// <summary>A quick look draws only one in this many pictures.</summary>
    private const int PicturesPerQuickOne = 6;

    private readonly List<(string file, string caption)> _pictures = [];
    private Stage _stage = null!;
    private string _folder = "";

    /// <summary>Whether nobody will see the pictures, so that only some need to be drawn.</summary>
    public bool IsQuick { get; set; }

    public string Name => GetType().Name;
    public IReadOnlyList<(string file, string caption)> Pictures => _pictures;

    /// <summary>The names of the things to show, for a look that shows several in turn; null for all.</summary>
    public string[]? Only { get; set; }

    /// <summary>The width and height of the pictures, in pixels.</summary>
    public virtual (int width, int height) Size => (960, 540);

    /// <summary>The number of pictures side by side on the sheet.</summary>
    public virtual int Columns => Pictures.Count > 4 ? 3 : 2;

    /// <summary>How often the look is played, each time on a new stage. The takes are side by side on the sheet.</summary>
    public virtual int Takes => 1;

    /// <summary>The number of the take that is being played, from 0.</summary>
    public int Take { get; set; }

    protected Stage Stage => _stage;
    protected Hands Hands => _stage.Hands;

    /// <summary>Plays the look on a stage, and saves its pictures in a folder.</summary>
    public void Play(Stage stage, string folder)
    {
        (_stage, _folder) = (stage, folder);
        SetUp();
        Play();
    }

    protected virtual void SetUp() { }

    /// <summary>Plays the scene, and takes the pictures.</summary>
    protected abstract void Play();

    /// <summary>Lets the game run for some seconds of real time.</summary>
    protected void Run(float seconds) => _stage.Run(seconds);

    protected void Hold(Key key, float seconds)
    {
        Hands.Hold(key);
        Run(seconds);
        Hands.Release(key);
    }

    /// <summary>Creates a camera and a sun, to show things without a scene.</summary>
    protected static Camera SetUpStudio()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(0, 3, -9);
        camera.Transform.LookAt(Vector3.Up);
        var sun = new GameObject("Sun").AddComponent<Light>();
        sun.Type = LightType.Directional;
        sun.Transform.EulerAngles = new(50, -30, 0);
        return camera;
    }

    /// <summary>Opens the open-plan office with one hero, and another for each pad. A player whose pad is null uses the keyboard.</summary>
    protected void EnterOffice(params Gamepad?[] colleagues)
    {
        Scenes.Load("persistent");
        Run(0.1f);
        foreach (var pad in colleagues) PlayerManager.Instance.AddPlayer(pad, autoSpawnVontel: false);
        SceneController.LoadScene("open-plan");
        Run(2);
    }

    /// <summary>Creates a worker who looks to the left and does not defend itself.</summary>
    protected static Unit SendWorker(float x)
    {
        var worker = EngineObject.Instantiate(Assets.Find<Unit>("clerk")!, new(x, 0, 0), Quaternion.Euler(0, -90, 0));
        worker.AI!.Enabled = false;
        worker.Movement.ForceFacingDirection(-1);
        return worker;
    }

    /// <summary>Fixes the camera at a position. The game no longer moves it.</summary>
    protected static void LookFrom(Vector3 position)
    {
        var camera = Camera.Main!;
        if (camera.GetComponent<CameraFraming>() is { } framing) framing.Enabled = false;
        camera.Transform.SetParent(null);
        camera.Transform.Position = position;
    }

    /// <summary>
    /// Takes a picture whose caption shows the contrast of each fighter, from left to right, and returns these contrasts. A fighter with
    /// less than 3 is hard to see.
    /// </summary>
    protected double[] PictureWithContrast(string caption, Predicate<Unit>? counts = null)
    {
        var ratios = Contrast.Measure(_stage, _folder).Where(measured => counts?.Invoke(measured.fighter) ?? true)
            .Select(measured => measured.ratio).ToArray();
        caption += $": contrast {string.Join("  ", ratios.Select(ratio => FormattableString.Invariant($"{ratio:0.0}")))}";
        if (!IsQuick) Console.WriteLine(caption);
        Picture(caption);
        return ratios;
    }

    protected void Picture(string caption)
    {
        var file = Path.Combine(_folder, $"{Name}-{Take}-{_pictures.Count + 1}.png");
        if (IsQuick && _pictures.Count % PicturesPerQuickOne != 0) _stage.Frame();
        else _stage.SavePicture(file);
        _pictures.Add((file, caption));
    }
}
