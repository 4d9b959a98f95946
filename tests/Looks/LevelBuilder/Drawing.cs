/*
 * Drives the drawing board through Draughtsman, which presses its buttons by name and moves the
 * pointer to places on the plan. It draws an office in the first language, then a side view in the
 * second.
 */
namespace CornerOffice.Looks;

/// <summary>Shows the drawing board while a level is built, in both languages.</summary>
internal sealed class Drawing : Look
{
    public override int Columns => 2;

    protected override void Play()
    {
        var hand = new Draughtsman(Stage);
        Run(1.5f);
        hand.Press("Prop", "workplace");
        hand.Hover(-1, 0);
        Picture("The sample, and a workplace in hand");
        hand.DrawOffice();
        hand.Press("Wall");
        hand.Hover(-2, -5);
        Hands.Hold(MouseControl.LeftButton);
        // The press gets a frame of its own here, so that the wall starts at this point and not
        // where the pointer goes next.
        Stage.Frame();
        hand.Hover(-2, 0);
        Picture("Drawn with the mouse; a wall is being dragged");
        Hands.Release(MouseControl.LeftButton);
        Stage.Frame();
        hand.WriteName("Quiet room");
        hand.Press("Save", "Remove");
        hand.Hover(-8, 5, height: 0.8f);
        Picture("About to remove");
        hand.Press("Load");
        Picture("The list of saved plans");
        hand.Press("Close");
        Texts.Language = Texts.Languages[1];
        hand.DrawSideView();
        hand.Press("Fill");
        hand.Hover(2.5f, 2.5f);
        Picture("From the side");
        hand.WriteName("../秘密");
        hand.Press("Save", "Town");
        Picture("A name is refused; leaving asks first");
    }
}
