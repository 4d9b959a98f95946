using System.Runtime.InteropServices;
using Jitter2;
using Jitter2.Dynamics;

namespace CornerOffice.Engine;

/// <summary>All contacts. Calls the behaviours that want to know of them.</summary>
internal sealed class Touches
{
    private readonly World _solver;
    private readonly Action<Arbiter> _begin;
    private readonly List<Touch> _touches = [];
    private readonly Stack<Touch> _spare = new();
    private readonly Contact _contact = new();
    private Arbiter? _lastBegun;
    private int _firstNew;

    // The contacts whose impulses some behaviour will read, and the number of contacts that were checked for this so far.
    private readonly List<Touch> _heard = [];
    private int _sortedOut;

    public Touches(World solver)
    {
        _solver = solver;
        _begin = Begin;
    }

    public RigidBody Watch(RigidBody body)
    {
        body.BeginCollide += _begin;
        return body;
    }

    /// <summary>Ends the contacts of shapes that can't touch any more. The solver alone would let them rest on each other.</summary>
    public void BeforeStep()
    {
        foreach (var touch in _touches)
        {
            if (!touch.Lasts) continue;
            if (CollisionFilter.CanTouch(touch.A, touch.B)) touch.WriteSurface();
            else touch.Part(_solver);
        }
        _lastBegun = null;
        _firstNew = _touches.Count;
        _heard.Clear();
        _sortedOut = 0;
    }

    public void AfterSubstep()
    {
        for (; _sortedOut < _touches.Count; _sortedOut++)
            if (_touches[_sortedOut] is { Lasts: true, IsAwake: true, IsHeard: true } touch) _heard.Add(touch);
        foreach (var touch in _heard)
            if (touch.Lasts) touch.AddImpulse();
    }

    /// <summary>
    /// Tells the behaviours which contacts have begun, go on or have ended. A behaviour may change anything, and even destroy a collider
    /// of the contact.
    /// </summary>
    public void Tell()
    {
        // Sorted, because the solver's own order of new contacts differs each time the program is started.
        CollectionsMarshal.AsSpan(_touches)[_firstNew..].Sort(static (a, b) => a.Pair.CompareTo(b.Pair));
        for (var i = _firstNew; i < _touches.Count; i++) _touches[i].MakeUpForBounce();
        var kept = 0;
        for (var i = 0; i < _touches.Count; i++)
        {
            var touch = _touches[i];
            if (!touch.IsTold) Tell(touch, Callback.ContactBegin);
            else if (touch.Lasts && touch.IsAwake) Tell(touch, Callback.ContactStay);
            touch.IsTold = true;

            if (touch.Lasts)
            {
                _touches[kept++] = touch;
                continue;
            }
            Tell(touch, Callback.ContactEnd);
            touch.End();
            _spare.Push(touch);
        }
        _touches.RemoveRange(kept, _touches.Count - kept);
    }

    private void Begin(Arbiter record)
    {
        // The solver reports a contact twice in a row, once for each body.
        if (record == _lastBegun) return;
        _lastBegun = record;
        var touch = _spare.Count > 0 ? _spare.Pop() : new();
        touch.Begin(record);
        _touches.Add(touch);
    }

    private void Tell(Touch touch, Callback callback)
    {
        if (!touch.IsHeard) return;
        Tell(touch, touch.A.Collider, callback, false);
        Tell(touch, touch.B.Collider, callback, true);
    }

    private void Tell(Touch touch, Collider own, Callback callback, bool toB)
    {
        var listeners = own.Listeners;
        for (var i = 0; i < listeners.Count; i++)
        {
            if (touch.A.Collider == null || touch.B.Collider == null) return;
            if (!Callbacks.Has(listeners[i], callback)) continue;
            touch.Describe(_contact, toB);
            Callbacks.Tell(listeners[i], callback, _contact);
        }
    }
}
