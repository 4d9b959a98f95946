using System.Globalization;
using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>Reads calls, and finds out at once whether somebody answers them.</summary>
internal sealed class CallReader(ContentReader reader, Mistakes mistakes)
{
    private static readonly Lazy<Type[]> _clipListeners = new(() =>
        [.. ContentTypes.Components.Values.Where(type => type.IsDefined(typeof(AnswersClipsAttribute)))]);

    public Call? Read(ContentNode node, ObjectOutline? on)
    {
        var (name, argument) = node.Map is { Count: 1 } ? (node.Map.GetAt(0).Key, node.Map.GetAt(0).Value) : (node.Text, null);
        if (name is null)
        {
            mistakes.Add(node, $"`{node}` should be a call: Method, or Method: argument");
            return null;
        }
        var dot = name.LastIndexOf('.');
        var call = new Call { method = name[(dot + 1)..] };
        if (dot >= 0 && !FindTarget(call, name[..dot], node, on)) return null;

        var listeners = ListenersFor(call, on);
        if (listeners.Count > 0 && !FindMethod(call, listeners, node, argument, on)) return null;
        return call;
    }

    /// <summary>The nearest component of the class that stands before the dot.</summary>
    private bool FindTarget(Call call, string word, ContentNode node, ObjectOutline? on)
    {
        if (!ContentTypes.Components.TryGetValue(word, out var type))
        {
            mistakes.Add(node, $"no component is called {word}" + Nearest.Hint(word, ContentTypes.Components.Keys));
            return false;
        }
        call.target = on?.FindNearest(other => other.Made.GetComponent(type) is not null).FirstOrDefault()?.Made.GetComponent(type);
        if (call.target is not null) return true;
        mistakes.Add(node, $"there is no {word} near {on?.Path ?? "a data asset"}");
        return false;
    }

    /// <summary>Who can answer: the target, the components beside the caller, or for clips the classes that say so.</summary>
    private static IReadOnlyCollection<Type> ListenersFor(Call call, ObjectOutline? on)
    {
        if (call.target is not null) return [call.target.GetType()];
        return on is null ? _clipListeners.Value : [.. on.Made.Components.Select(component => component.GetType())];
    }

    private bool FindMethod(Call call, IEnumerable<Type> listeners, ContentNode node, ContentNode? argument, ObjectOutline? on)
    {
        var methods = listeners.SelectMany(type => Handlers.Named(type, call.method)).ToList();
        if (methods.Count == 0)
        {
            mistakes.Add(node, $"nothing answers to {call.method}" + Nearest.Hint(call.method, listeners.SelectMany(Handlers.All).Select(method => method.Name)));
            return false;
        }
        if (argument is null)
        {
            if (methods.Exists(method => Handlers.Takes(method, null))) return true;
            mistakes.Add(node, $"{call.method} needs its `{methods[0].GetParameters()[0].Name}`");
            return false;
        }
        var takers = methods.FindAll(method => method.GetParameters().Length == 1);
        if (takers.Count == 0)
        {
            mistakes.Add(node, $"{call.method} takes no argument");
            return false;
        }
        var chosen = takers.Find(method => Fits(method, argument)) ?? takers[0];
        call.argument = reader.Read(chosen.GetParameters()[0].ParameterType, argument, on);
        return call.argument is not null;
    }

    /// <summary>Whether of several methods with the same name this one is meant: numbers go to numbers, names to things.</summary>
    private static bool Fits(MethodInfo method, ContentNode argument)
    {
        var isNumber = float.TryParse(argument.Text, CultureInfo.InvariantCulture, out _);
        return method.GetParameters()[0].ParameterType.IsPrimitive == isNumber;
    }
}
