using Silk.NET.OpenGL;

namespace CornerOffice.Engine;

/// <summary>
/// Draws what one sees others through, solids and effects, from far to near; in one call as long as neighbours look alike.
/// </summary>
internal sealed class SeeThroughPass(GL gl, SolidsPass solids, EffectsPass effects)
{
    /// <summary>Effects that are farther from the camera are a backdrop, such as the sky, and stand behind all glass.</summary>
    private const float BackdropDistance = 100;

    /// <summary>Answers how many calls it took.</summary>
    public int Draw(FrameData data, bool withNearEffects)
    {
        effects.Upload(data.Effects);
        var groups = data.Effects.Groups;
        return Blend(data, data.SeeThrough.All, withNearEffects ? groups : groups[..CountBackdrop(groups)]);
    }

    /// <summary>Draws what <see cref="Draw"/> has left out. Answers how many calls it took.</summary>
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
