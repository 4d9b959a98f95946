/*
 * Puts three figures side by side and applies one effect after another to all of them, so that
 * each picture compares how a hero, an enemy and a bystander react. Show does this for each
 * effect, with a pause before the next. Death comes last because nobody recovers from it.
 */
namespace CornerOffice.Looks;

/// <summary>
/// Shows the colors of heroes, enemies and bystanders, and the effects on a body: a hit, a shock, shut eyes, coffee, a teleport, death.
/// </summary>
internal sealed class Lights : Look
{
    /// <summary>
    /// The order matters: Play makes the figure at index 2 neutral.
    /// </summary>
    private static readonly string[] _figures = ["hero", "clerk", "office-worker"];

    private CharacterMovement[] _all = [];

    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        Scenes.Load("first-floor");
        // The staff would sit down on the chairs.
        foreach (var chair in Scenes.FindAll<Tower.OfficeChair>()) EngineObject.Destroy(chair.GameObject);
        LookFrom(new(-4, 1.05f, -4.6f));
        // The figures stand at x = -5.3, -4 and -2.7, with the camera in front of the middle one.
        _all = _figures.Select((name, i) => Spawn(name, i * 1.3f - 5.3f)).ToArray();
        foreach (var figure in _all)
            if (figure.AI is { } ai) ai.Enabled = false;
        _all[2].Unit.AssignOriginalFaction(FactionType.Neutral);
        Run(0.8f);
        Picture("A hero, an enemy, a bystander");

        Show("A hit", 0.04f, figure => figure.CharacterColors.Flash());
        Show("A shock", 0.01f, figure =>
        {
            figure.CharacterColors.Flash();
            figure.RequireComponent<CharacterBonesDisplay>().FlashBones(0.1f);
        });
        Show("Eyes shut", 0.3f, figure => figure.RequireComponentInChildren<GooglyEyeResizer>().Blink());
        Show("After coffee, only heroes go on glowing", 0.5f, figure => figure.CharacterColors.Flash(true));
        Show("Before a teleport", 0.15f, figure => figure.CharacterColors.GrowBrighter());
        Show("Dying", 0.7f, figure =>
        {
            // Ends the glow of the earlier effects, so that only the colors of dying are seen.
            figure.CharacterColors.ResetColors();
            figure.Health.TakeDamage(new(null, figure.Health.MaxHealth, Combat.DamageType.Melee, null));
        });
        Run(2);
        Picture("Dead");
    }

    private static CharacterMovement Spawn(string template, float x) =>
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!, new(x, 0, 0), Quaternion.Euler(0, 90, 0))
            .RequireComponent<CharacterMovement>();

    /// <summary>
    /// The seconds decide at which stage of the effect the picture is taken, for example 0.01 for a
    /// shock but 0.7 for dying. The half second afterwards lets the effect wear off.
    /// </summary>
    private void Show(string caption, float seconds, Action<CharacterMovement> act)
    {
        foreach (var figure in _all) act(figure);
        Run(seconds);
        Picture(caption);
        Run(0.5f);
    }
}
