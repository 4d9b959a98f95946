/*
 * Builds a canvas with one bordered, shadowed panel and three texts whose tags ask for button
 * icons, colours and bold type, then takes a single picture of the result. Play works from the
 * parent down, since Add hangs an element under a transform that must already exist.
 */
namespace CornerOffice.Looks;

/// <summary>Menus and displays in both languages.</summary>
internal sealed class Menus : Look
{
    protected override void Play()
    {
        var canvas = new GameObject("Canvas").AddComponent<Canvas>();
        var panel = Add<Image>(canvas.RectTransform, new(-300, 100), new(600, 300));
        panel.Color = new(0.95f, 0.9f, 0.8f);
        panel.Shade = new(0.85f, 0.8f, 0.7f);
        panel.Corner = 20;
        panel.Border = 3;
        panel.BorderColor = new(0.2f, 0.7f, 1);
        panel.Shadow = new() { offset = new(0, -10), blur = 30 };
        // A null size keeps the size that the text came with. The offsets 60, 0 and -60 stack the
        // three lines inside the 300 high panel.
        var text = Add<Text>(panel.RectTransform, new(0, 60), null);
        text.Value = "Press <button=South> to jump, <button=West> to punch";
        text.Color = new(0.1f, 0.1f, 0.15f);
        text = Add<Text>(panel.RectTransform, new(0, 0), null);
        text.Value = "按 <button=South> 跳跃，按 <button=Return> <color=#d04040>出拳</color>，<b>AVATAR</b> Ty. fi";
        text.Color = new(0.1f, 0.1f, 0.15f);
        text = Add<Text>(panel.RectTransform, new(0, -60), null);
        text.Value = "<button=LeftShoulder> <button=Start> <button=Space> <button=Escape> <button=E> <button=Up> <button=DPadUp>";
        Picture("test");
    }

    /// <summary>
    /// Positions are set after SetParent, so they count from the parent and not from the scene.
    /// </summary>
    private static T Add<T>(Transform parent, Vector2 at, Vector2? size) where T : Graphic, new()
    {
        var element = new GameObject(typeof(T).Name).AddComponent<T>();
        element.Transform.SetParent(parent, false);
        element.RectTransform.AnchoredPosition = at;
        if (size is { } s) element.RectTransform.SizeDelta = s;
        return element;
    }
}
