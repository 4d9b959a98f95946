/*
 * Collects what is to be drawn in one frame and hands it over once for each camera that draws. The
 * Add methods only fill lists, and Draw reads them without emptying them, so that several cameras
 * can show the same entries. Clear ends their life, and Graphics calls it after each frame, even
 * an invisible one. Layer and camera limit only meshes and models, while lines and texts appear
 * for whichever camera is drawing.
 */
namespace CornerOffice.Engine;

/// <summary>Lines, texts and meshes that are drawn in one frame only.</summary>
internal sealed class DebugDrawings
{
    private const float LineWidth = 0.02f;
    private const float LetterPixels = 16;

    private readonly List<(Mesh mesh, Matrix4x4 matrix, Material material, int layer, Camera? camera)> _meshes = [];
    private readonly List<(Model model, Matrix4x4 matrix, Material material, int layer, Camera? camera)> _models = [];
    private readonly List<(Vector3 from, Vector3 to, Color color)> _lines = [];
    private readonly List<(Vector3 at, string text, Color color)> _texts = [];
    private readonly TextLayout _layout = new();

    /// <summary>
    /// The matrix is stored by value, but the mesh and material by reference, so changes to those
    /// before Draw still show.
    /// </summary>
    public void Add(Mesh mesh, in Matrix4x4 matrix, Material material, int layer, Camera? camera) =>
        _meshes.Add((mesh, matrix, material, layer, camera));

    public void Add(Model model, in Matrix4x4 matrix, Material material, int layer, Camera? camera) =>
        _models.Add((model, matrix, material, layer, camera));

    public void Add(Vector3 from, Vector3 to, Color color) => _lines.Add((from, to, color));

    public void Add(Vector3 at, string text, Color color) => _texts.Add((at, text, color));

    public void Clear()
    {
        _meshes.Clear();
        _models.Clear();
        _lines.Clear();
        _texts.Clear();
    }

    public void Draw(FrameData frame, Camera seenBy)
    {
        foreach (var (mesh, matrix, material, layer, camera) in _meshes)
            if (mesh != null && IsFor(seenBy, camera, layer)) MeshRenderer.Draw(frame, mesh, matrix, material, castsShadows: true);

        foreach (var (model, matrix, material, layer, camera) in _models)
            if (model != null && IsFor(seenBy, camera, layer)) model.Draw(frame, matrix, material);

        foreach (var (from, to, color) in _lines)
        {
            // Half the width goes to either side, 0.01 units each.
            var side = frame.Effects.Across(from, to - from) * (LineWidth / 2);
            // A quad joins the group begun last, so each line needs its own, sorted by the
            // distance of its start.
            frame.Effects.Begin(from);
            frame.Effects.Quad(from - side, to - side, to + side, from + side, new(0, -1, 1, 1), EffectShape.Ribbon, color, color,
                addsLight: false);
        }

        foreach (var (at, text, color) in _texts) Write(frame, seenBy.Transform.Rotation, at, text, color);
    }

    private void Write(FrameData frame, Quaternion facing, Vector3 at, string text, Color color)
    {
        // Dividing by the scale at this point keeps letters equally large on screen: at 100 pixels
        // per unit, 16 pixels become 0.16 units.
        var pixelsPerUnit = frame.PixelsPerUnitAt(at);
        _layout.Place(text, new(LetterPixels / pixelsPerUnit, Bold: false, TextAlignment.Center) { IsPlain = true });
        // Centres the text on its point: a layout of 4 by 1 starts at (-2, 0.5).
        var topLeft = new Vector2(-_layout.Size.X, _layout.Size.Y) / 2;
        var pen = new LetterPen(frame.Effects, Matrix4x4.TRS(at, facing, Vector3.One), topLeft, pixelsPerUnit);
        foreach (var glyph in _layout.Glyphs) pen.Draw(glyph, color, isRim: false);
    }

    /// <summary>
    /// The camera's mask must contain the layer even when that camera was named explicitly.
    /// </summary>
    private static bool IsFor(Camera seenBy, Camera? camera, int layer) =>
        seenBy.CullingMask.Contains(layer) && (camera == null || camera == seenBy);
}
