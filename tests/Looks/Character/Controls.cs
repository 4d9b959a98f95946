/*
 * Loads the first floor, disables a canvas found there, and shows each control in turn. The text
 * page and the hole share one new canvas, so the page is hidden before the hole is added. The
 * short runs let the game take in each change before its picture.
 */
namespace CornerOffice.Looks;

/// <summary>
/// Shows text fields and scrolling, a notice in the scene, and the black screen with a hole that closes around something.
/// </summary>
internal sealed class Controls : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        Scenes.Load("first-floor");
        if (Scenes.FindFirst<Canvas>() is { } hints) hints.Enabled = false;
        var notice = Add("notice", null);
        notice.Transform.Position = new(2.4f, 2.6f, 0);
        notice.Transform.EulerAngles = new(0, 25, 0);
        Run(0.1f);
        Picture("A notice in the scene");

        var canvas = new GameObject("Canvas").AddComponent<Canvas>();
        var page = Add("registration-page", canvas.Transform);
        var field = page.GetComponentInChildren<TextField>()!;
        field.Value = "Synergy & ";
        field.Select();
        Run(0.1f);
        // Passes on text that is still being composed, as an input method would, with the field
        // already selected.
        TextInput.Composing?.Invoke("儿子", 2);
        Run(0.1f);
        Picture("Writing a name");

        Hands.PointAt(new(300, 220));
        Run(0.1f);
        Hands.TurnWheel(-1);
        Run(0.3f);
        Picture("Scrolling");
        page.SetActive(false);

        var hole = Add("spotlight", canvas.Transform).GetComponent<Mask>()!.RectTransform;
        hole.AnchoredPosition = new(1241, 500);
        Run(0.1f);
        Picture("A hole around something");
        // The hole shrinks from 460 to 0 in 0.4 s, and the picture at 0.16 s catches it partly
        // closed; a linear t would give 276.
        Tween.Run(hole, 0.4f, t => hole.SizeDelta = new Vector2(460, 460) * (1 - t));
        Run(0.16f);
        Picture("The hole closes");
    }

    private static GameObject Add(string template, Transform? parent) =>
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!, parent);
}
