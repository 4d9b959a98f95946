namespace CornerOffice.Looks;

/// <summary>
/// Plays a part of the game with scripted hands and takes pictures of it. Derive a class, name it after what it shows,
/// and <c>./look</c> finds it; <c>./test</c> plays it too, and fails when something is logged as an error.
/// </summary>
internal abstract class Look
{
    private const int PicturesPerQuickOne = 6;

    private readonly List<(string file, string caption)> _pictures = [];
    private Stage _stage = null!;
    private string _folder = "";

    /// <summary>Nobody will see its pictures, so only some are drawn.</summary>
    public bool IsQuick { get; set; }

    public string Name => GetType().Name;
    public IReadOnlyList<(string file, string caption)> Pictures => _pictures;

    /// <summary>What to show, by name, in place of everything that it shows by turns; null for that.</summary>
    public string[]? Only { get; set; }

    /// <summary>Width and height of its pictures.</summary>
    public virtual (int width, int height) Size => (960, 540);

    /// <summary>How many pictures stand side by side on the sheet.</summary>
    public virtual int Columns => Pictures.Count > 4 ? 3 : 2;

    /// <summary>How often it is played, each time on a new stage. The takes stand side by side on the sheet.</summary>
    public virtual int Takes => 1;

    /// <summary>Which of them this is, from 0.</summary>
    public int Take { get; set; }

    protected Stage Stage => _stage;
    protected Hands Hands => _stage.Hands;

    /// <summary>Plays on the stage and leaves its pictures in the folder.</summary>
    public void Play(Stage stage, string folder)
    {
        (_stage, _folder) = (stage, folder);
        SetUp();
        Play();
    }

    protected virtual void SetUp() { }

    /// <summary>What happens, and what is worth a picture.</summary>
    protected abstract void Play();

    /// <summary>Lets real seconds pass. All players count as there, although most looks press nothing.</summary>
    protected void Run(float seconds)
    {
        PlayerManager.AllPlayers.ForEach(static player => player.Input.ControlSet.NoteTouch());
        _stage.Run(seconds);
    }

    protected void Hold(Key key, float seconds)
    {
        Hands.Hold(key);
        Run(seconds);
        Hands.Release(key);
    }

    /// <summary>A camera and a sun, for things without a scene.</summary>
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

    /// <summary>Goes to work: a hero stands in the open-plan office, with a colleague for each pad; null is the keyboard.</summary>
    protected void EnterOffice(params Gamepad?[] colleagues)
    {
        Scenes.Load("persistent");
        Run(0.1f);
        foreach (var pad in colleagues) PlayerManager.Instance.AddPlayer(pad, autoSpawnVontel: false);
        SceneController.LoadScene("open-plan");
        Run(2);
    }

    /// <summary>A worker who looks to the left and takes what comes.</summary>
    protected static Unit SendWorker(float x)
    {
        var worker = EngineObject.Instantiate(Assets.Find<Unit>("clerk")!, new(x, 0, 0), Quaternion.Euler(0, -90, 0));
        worker.AI!.Enabled = false;
        worker.Movement.ForceFacingDirection(-1);
        return worker;
    }

    /// <summary>Takes the camera off its rig and holds it at one place.</summary>
    protected static void LookFrom(Vector3 position)
    {
        var camera = Camera.Main!;
        if (camera.GetComponent<CameraFraming>() is { } framing) framing.Enabled = false;
        camera.Transform.SetParent(null);
        camera.Transform.Position = position;
    }

    /// <summary>A picture whose caption tells how each fighter stands out, from left to right. Below 3 one is hard to see.</summary>
    protected double[] PictureWithContrast(string caption, Predicate<Unit>? counts = null)
    {
        var ratios = Contrast.Measure(_stage, _folder).Where(measured => counts?.Invoke(measured.fighter) ?? true)
            .Select(measured => measured.ratio).ToArray();
        caption += $": contrast {string.Join("  ", ratios.Select(ratio => FormattableString.Invariant($"{ratio:0.0}")))}";
        Console.WriteLine(caption);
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
