/*
 * Works the shop and the upgrade desk with taps alone. Enter skips to a room, taps the button for
 * use, and waits a second before anything inside is tapped by its name. The language is set and
 * the touch controls are woken before the first room.
 */
namespace CornerOffice.Looks;

/// <summary>The warehouse's shop, and the dials of its upgrade desk, on a touch screen, in Chinese.</summary>
internal sealed class WarehouseByFinger : Look
{
    protected override void Play()
    {
        WarehouseRun.Begin(Run);
        Texts.Language = "ChineseSimplified";
        var thumbs = new Thumbs(Stage);
        thumbs.WakeControls();
        Enter(thumbs, "Staff Shop");
        thumbs.Tap("Item 2");
        Run(0.5f);
        Picture("The first tap shows an item");
        thumbs.Tap("Item 2");
        Run(1.5f);
        Picture("The second takes it");
        // A quick look ends after the shop, with two of the four pictures.
        if (IsQuick) return;

        Enter(thumbs, "Site Office");
        thumbs.Tap("Cameras");
        Run(0.5f);
        Picture("A dial at its maximum");
        thumbs.Tap("Leave");
        Run(1);
        Picture("The hero has got up from the desk");
    }

    private void Enter(Thumbs thumbs, string room)
    {
        WarehouseRun.SkipTo(Run, room);
        Run(0.6f);
        thumbs.Tap(MobileButton.MyEnum.Use);
        Run(1);
    }
}
