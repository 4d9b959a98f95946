namespace CornerOffice.Engine;

/// <summary>Adds everything that is visible on the canvases to a batch.</summary>
internal sealed class UIPainter(UIBatch batch)
{
    private Matrix4x4 _toClip;
    private Vector2 _pictureSize;

    /// <summary>
    /// Fills the batch for a picture of this size in pixels. Overlays come last, so that they are drawn over the other canvases.
    /// </summary>
    public void Paint(int width, int height)
    {
        _pictureSize = new(width, height);
        batch.Clear();
        foreach (var canvas in Canvas.Active)
            if (canvas.Mode != CanvasMode.Overlay) Paint(canvas);
        foreach (var canvas in Canvas.Active)
            if (canvas.Mode == CanvasMode.Overlay) Paint(canvas);
        Gui.Paint(batch, _pictureSize);
    }

    private void Paint(Canvas canvas)
    {
        if (!canvas.IsRoot || (canvas.Mode != CanvasMode.Overlay && canvas.Camera == null)) return;
        _toClip = canvas.ToClip;
        batch.StandInScene(canvas.Mode == CanvasMode.World);
        Paint(canvas.Transform);
    }

    private void Paint(Transform at)
    {
        var (alpha, mask) = (batch.Alpha, batch.Mask);
        if (at is not RectTransform element || PaintElement(element))
            for (var i = 0; i < at.ChildCount; i++)
                if (at.GetChild(i) is var child && child.GameObject.ActiveSelf) Paint(child);
        (batch.Alpha, batch.Mask) = (alpha, mask);
    }

    /// <summary>Draws an element, and sets the opacity and the mask for its children. Returns false if none of them can be seen.</summary>
    private bool PaintElement(RectTransform element)
    {
        var components = element.GameObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is CanvasGroup { Enabled: true } group) batch.Alpha *= group.Alpha;
            if (components[i] is Canvas { Enabled: false }) return false;
        }
        if (batch.Alpha <= 0) return false;

        var space = new DrawSpace(_toClip * element.LocalToWorldMatrix, _pictureSize);
        if (space.IsHidden) return false;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Graphic { Enabled: true } graphic) graphic.Paint(batch, space);
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IMask { Enabled: true } mask) mask.Apply(batch, space);
        return true;
    }
}
