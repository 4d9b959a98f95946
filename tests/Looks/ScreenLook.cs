namespace CornerOffice.Looks;

/// <summary>
/// Shows screens in both languages, with one player and with four, each take in a window of another shape. In every take, the texts are
/// checked in all shapes. If the environment variable EVERY_SHAPE is 1, pictures are taken in all shapes, too.
/// </summary>
internal abstract class ScreenLook : Look
{
    private static readonly (int width, int height)[] _shapes = [(1920, 1080), (1280, 720), (1440, 1080), (2520, 1080)];
    private static readonly bool _picturesEveryShape = Environment.GetEnvironmentVariable("EVERY_SHAPE") == "1";

    public sealed override int Takes => _picturesEveryShape ? 4 * _shapes.Length : 4;
    public sealed override int Columns => _picturesEveryShape ? 4 : 2;
    public sealed override (int width, int height) Size => _shapes[(Take + Take / 4) % _shapes.Length];

    private readonly List<Gamepad> _pads = [];

    protected int Players => Take % 4 is 0 or 3 ? 4 : 1;
    protected string Language => Texts.Languages[Take % 2];

    protected sealed override void SetUp() => Texts.Language = Stage.SystemLanguage = Language;

    /// <summary>
    /// Starts the game with the players of this take, and opens a scene. If <paramref name="scene"/> is null, the title stays open. All
    /// players but the first use pads.
    /// </summary>
    protected void StartGame(string? scene = null)
    {
        Scenes.Load("persistent");
        Run(0.1f);
        for (var i = 1; i < Players; i++)
        {
            _pads.Add(Hands.Attach(i == 2 ? GamepadStyle.PlayStation4 : GamepadStyle.Xbox360));
            PlayerManager.Instance.AddPlayer(_pads[^1], autoSpawnVontel: false);
        }
        if (scene is not null) SceneController.LoadScene(scene);
        Run(2);
    }

    /// <summary>Presses a button on each player's pad, so that the game knows that the pads are in use.</summary>
    protected void TouchPads()
    {
        foreach (var pad in _pads) Hands.Tap(pad, GamepadControl.West);
        Run(0.1f);
    }

    /// <summary>
    /// Takes a picture, and logs an error for each text that is cut off, too small or covered by others. Checks the texts below
    /// <paramref name="screen"/>, or all texts if it is null. Let moving controls come to rest first.
    /// </summary>
    protected void CheckedPicture(string caption, Component? screen = null)
    {
        Picture($"{caption}: {Language}, {Players} playing, {Screen.Width} × {Screen.Height}");
        var pictured = Screen.Mode;
        var faults = new HashSet<string>();
        foreach (var (width, height) in _shapes)
        {
            Reshape(pictured with { Width = width, Height = height });
            var texts = screen == null ? Scenes.FindAll<Text>() : screen.GetComponentsInChildren<Text>().AsEnumerable();
            foreach (var fault in Legibility.FindFaults(texts).Where(faults.Add)) Log.Error($"{caption}, at {width} × {height}: {fault}");
        }
        Reshape(pictured);
    }

    private void Reshape(DisplayMode mode)
    {
        Screen.SetMode(mode, fullScreen: false);
        Canvas.UpdateAll();
        Stage.Frame(0.001f);
        Canvas.UpdateAll();
    }
}
