namespace CornerOffice.Looks;

/// <summary>
/// Shows movement states on the physical figure, a row for each. Ten figures begin the state, each a moment earlier than the one to its
/// left, so that the row shows the whole state from left to right.
/// </summary>
internal abstract class StateStrips : Look
{
    private const int Figures = 10;
    private const int Strips = 4;
    private const float Width = 2.4f;
    private const float Height = 3;

    public override (int width, int height) Size => (1560, 780);

    /// <summary>The seconds of each state that are shown.</summary>
    protected abstract float Seconds { get; }

    protected abstract IEnumerable<CharacterMovementState> States { get; }

    /// <summary>Starts a state on a figure.</summary>
    protected virtual void Begin(CharacterMovement figure, CharacterMovementState state) => figure.PlayMovementState(state, true);

    protected override void Play()
    {
        SetUpCamera();
        new GameObject("Units").AddComponent<UnitManager>();
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Normal Tower")!);
        for (var strip = 0; strip < Strips; strip++) LayFloor(strip);
        foreach (var states in States.Where(static state => !Shoots(state)).Chunk(Strips)) Show(states);
    }

    /// <summary>Returns whether a state shoots. These states are left out, because they need a gun and a target.</summary>
    private static bool Shoots(CharacterMovementState state) =>
        state is FireGunMovementState or HoldAndPointGunMovementState
        || (Assets.Find<AnimationClip>(state.fullBodyAnimationState) is { } clip && Clips.FiresWeapon(clip));

    private void Show(CharacterMovementState[] states)
    {
        var figures = new CharacterMovement[states.Length, Figures];
        for (var strip = 0; strip < states.Length; strip++)
            for (var i = 0; i < Figures; i++) figures[strip, i] = MakeFigure(strip, i);
        Run(0.6f);

        for (var i = Figures - 1; i >= 0; i--)
        {
            for (var strip = 0; strip < states.Length; strip++) Begin(figures[strip, i], states[strip]);
            if (i > 0) Run(Seconds / (Figures - 1));
        }
        Picture(string.Join(", ", states.Select(state => state.Name)));
        foreach (var figure in figures) EngineObject.Destroy(figure.GameObject);
    }

    private static float Floor(int strip) => (Strips / 2f - strip - 1) * Height;

    private static CharacterMovement MakeFigure(int strip, int i)
    {
        var place = new Vector3((i + 0.4f - Figures / 2f) * Width, Floor(strip));
        return EngineObject.Instantiate(Assets.Find<CharacterMovement>("hero")!, place, Quaternion.Euler(0, 90, 0));
    }

    private static void LayFloor(int strip)
    {
        var floor = new GameObject("Floor") { Layer = LayerNumbers.Ground }.AddComponent<BoxCollider>();
        (floor.Size, floor.Center) = (new(60, 0.1f, 20), new(0, Floor(strip) - 0.05f, 0));
    }

    private static void SetUpCamera()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(0, -0.1f, -10);
        camera.Orthographic = true;
        camera.OrthographicSize = Strips * Height / 2;
        camera.Clear = CameraClear.Color;
        camera.Background = new(0.9f, 0.88f, 0.84f);

        var sun = new GameObject("Sun").AddComponent<Light>();
        sun.Transform.Rotation = Quaternion.Euler(35, -30, 0);
        sun.Intensity = 2;
    }
}
