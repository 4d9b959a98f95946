/*
 * Builds one grid of five rows and ten columns of figures and uses it again for each group of five
 * clips. Show sets each figure to one moment of its row's clip and moves it into its cell, then
 * the whole grid is taken as one picture.
 */
namespace CornerOffice.Looks;

/// <summary>Every clip as a strip of side views of a fighter, from the clip's start to its end.</summary>
internal sealed class Clips : Look
{
    private const int Poses = 10;
    private const int Strips = 5;
    private const float Width = 2;
    private const float Height = 2.3f;

    protected override void Play()
    {
        SetUpCamera();
        new GameObject("Managers").AddComponent<UnitManager>();
        var figures = new CharacterPhysics[Strips, Poses];
        for (var row = 0; row < Strips; row++)
            for (var column = 0; column < Poses; column++) figures[row, column] = MakeFigure();
        Run(0.05f);

        foreach (var clips in Assets.All<AnimationClip>().Chunk(Strips))
        {
            for (var row = 0; row < Strips; row++)
            {
                for (var column = 0; column < Poses; column++)
                {
                    // The last group can have fewer than five clips; its spare rows are hidden, or
                    // they would still show the group before.
                    figures[row, column].GameObject.SetActive(row < clips.Length);
                    if (row < clips.Length) Show(figures[row, column], clips[row], row, column);
                }
            }
            Picture(string.Join(", ", clips.Select(clip => clip.Name)));
        }
    }

    /// <summary>
    /// StateStrips calls this too, to leave out states whose clip shoots.
    /// </summary>
    public static bool FiresWeapon(AnimationClip clip) =>
        clip.events.Values.Any(static calls => calls.Any(static call => call.method == nameof(SendAnimationMessages.FireWeapon)));

    private static void SetUpCamera()
    {
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(0, 0, -10);
        camera.Orthographic = true;
        // This is half the height of the view: 5 * 2.3 / 2 = 5.75, so the five rows just fit.
        camera.OrthographicSize = Strips * Height / 2;
        camera.Clear = CameraClear.Color;
        camera.Background = new(0.9f, 0.88f, 0.84f);
    }

    private static CharacterPhysics MakeFigure()
    {
        var figure = EngineObject.Instantiate(Assets.Find<CharacterPhysics>("character")!);
        figure.RequireComponent<CharacterMovement>().Enabled = false;
        figure.FreezeBodies();
        return figure;
    }

    /// <summary>Puts a figure into one pose of a clip, at its place in the row.</summary>
    private static void Show(CharacterPhysics figure, AnimationClip clip, int row, int column)
    {
        // FireWeapon logs an error if the hands are empty. So a clip that calls it gets a paper cup, which cannot shoot.
        var hands = figure.RequireComponent<CharacterWeaponVisibility>();
        hands.ShowWeapon(FiresWeapon(clip) ? WeaponType.PaperCupDrink : WeaponType.HideWeapons);
        // A looping clip ends as it begins, so its ten poses stop at 0.9 and do not show the start
        // twice. Other clips divide by 9, so the last column is at 1, the clip's end.
        figure.animator.Play(clip.Name, 0, column / (clip.Loops ? Poses : Poses - 1f));
        figure.SnapFacingDirection();
        figure.SnapToAnimation();

        // Measured after the pose is applied, because the clip moves the hips and feet.
        var hips = figure.RequireComponentInChildren<MaintainHeight>().Transform.Position;
        var soles = figure.GetComponentsInChildren<Model>().Min(model => model.Bounds.Min.Y);
        // Column 0 is centred at x -9. The soles of row 0 stand at y 3.65 and those of row 4 at
        // -5.55, just above the lower edge of the view.
        var spot = new Vector3((column + 0.5f - Poses / 2f) * Width, (Strips / 2f - row - 1) * Height + 0.2f, 0);
        figure.TeleportPosition(spot - new Vector3(hips.X, soles, 0), true);
    }
}
