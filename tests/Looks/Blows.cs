using CornerOffice.Character;
using CornerOffice.States;
using CornerOffice.Units;

namespace CornerOffice.Looks;

/// <summary>Every blow of a hero as a strip, on the physical figure: each began a moment earlier than the one to its left.</summary>
internal sealed class Blows : Look
{
    private const int Phases = 8;
    private const int Strips = 5;
    private const float Storey = 4;
    private const float Width = 3.7f;
    private const float Step = 0.08f;

    public override (int width, int height) Size => (2560, 1600);

    protected override void Play()
    {
        SetUpCamera();
        new GameObject("Units").AddComponent<UnitManager>();
        for (var row = 0; row < Strips; row++) LayFloor(row * Storey);
        var moves = Assets.All<CharacterMovementState>().Where(move => move.canEndCombo && move.fullBodyAnimationState != "Idle").ToArray();
        foreach (var strips in moves.Chunk(Strips)) Show(strips);
    }

    private void Show(CharacterMovementState[] moves)
    {
        var figures = new CharacterMovement[moves.Length, Phases];
        for (var row = 0; row < moves.Length; row++)
            for (var phase = 0; phase < Phases; phase++) figures[row, phase] = Spawn(phase, row);
        Run(1);
        for (var phase = Phases - 1; phase >= 0; phase--)
        {
            for (var row = 0; row < moves.Length; row++) figures[row, phase].PlayMovementState(moves[row], true);
            if (phase > 0) Run(Step);
        }
        Picture(string.Join(", ", moves.Select(move => move.Name)));
        foreach (var figure in figures) EngineObject.Destroy(figure.GameObject);
        Run(0.05f);
    }

    private static CharacterMovement Spawn(int phase, int row) => EngineObject.Instantiate(
        Assets.Find<CharacterMovement>("hero")!, new((phase + 0.3f - Phases / 2f) * Width, row * Storey, 0), Quaternion.Euler(0, 90, 0));

    private static void LayFloor(float height)
    {
        var floor = new GameObject("Floor") { Layer = LayerNumbers.Ground };
        var collider = floor.AddComponent<BoxCollider>();
        (collider.Size, collider.Center) = (new(60, 0.2f, 10), new(0, -0.1f, 0));
        floor.Transform.Position = new(0, height, 0);
    }

    private static void SetUpCamera()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(0, Strips * Storey / 2 - 0.5f, -10);
        camera.Orthographic = true;
        camera.OrthographicSize = Strips * Storey / 2;
        camera.Clear = CameraClear.Color;
        camera.Background = new(0.9f, 0.88f, 0.84f);
    }
}
