using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>Draws transparent solids and effects, from far to near. Neighbours that look alike share one call.</summary>
internal sealed class SeeThroughPass(GL gl, SolidsPass solids, EffectsPass effects)
{
    /// <summary>
    /// Effects farther from the camera than this many units are a backdrop, such as the sky, and are behind all transparent solids.
    /// </summary>
    private const float BackdropDistance = 100;

    /// <summary>Draws all transparent solids and the backdrop, and near effects if wanted. Returns the number of draw calls.</summary>
    public int Draw(FrameData data, bool withNearEffects)
    {
        effects.Upload(data.Effects);
        var groups = data.Effects.Groups;
        return Blend(data, data.SeeThrough.All, withNearEffects ? groups : groups[..CountBackdrop(groups)]);
    }

    /// <summary>Draws the near effects that <see cref="Draw"/> has left out. Returns the number of draw calls.</summary>
    public int DrawNearEffects(FrameData data) => Blend(data, [], data.Effects.Groups[CountBackdrop(data.Effects.Groups)..]);

    private static int CountBackdrop(ReadOnlySpan<Effects.Group> farToNear)
    {
        var count = 0;
        while (count < farToNear.Length && farToNear[count].Distance > BackdropDistance) count++;
        return count;
    }

    private int Blend(FrameData data, ReadOnlySpan<SeeThroughSolid> glass, ReadOnlySpan<Effects.Group> groups)
    {
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        gl.DepthMask(false);
        var calls = DrawFarToNear(data, glass, groups);
        gl.DepthMask(true);
        gl.Disable(EnableCap.Blend);
        return calls;
    }

    private int DrawFarToNear(FrameData data, ReadOnlySpan<SeeThroughSolid> glass, ReadOnlySpan<Effects.Group> groups)
    {
        var (nextSolid, nextGroup, calls) = (0, 0, 0);
        while (nextSolid < glass.Length || nextGroup < groups.Length)
        {
            var isSolidNext = nextGroup == groups.Length
                || (nextSolid < glass.Length && glass[nextSolid].Distance >= groups[nextGroup].Distance);
            if (isSolidNext)
            {
                var end = nextSolid + 1;
                var until = nextGroup < groups.Length ? groups[nextGroup].Distance : float.NegativeInfinity;
                while (end < glass.Length && glass[end].Distance >= until && glass[end].Key == glass[nextSolid].Key) end++;
                solids.Draw(data.SeeThrough, nextSolid, end);
                nextSolid = end;
            }
            else
            {
                var end = nextGroup + 1;
                var until = nextSolid < glass.Length ? glass[nextSolid].Distance : float.NegativeInfinity;
                while (end < groups.Length && groups[end].Distance > until && ReferenceEquals(groups[end].Image, groups[nextGroup].Image))
                    end++;
                effects.Draw(groups[nextGroup..end]);
                nextGroup = end;
            }
            calls++;
        }
        return calls;
    }
}
