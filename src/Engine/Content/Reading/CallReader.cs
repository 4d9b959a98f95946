using System.Globalization;
using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>Reads each <see cref="Call"/> in the content, and checks at once whether a method of that name exists.</summary>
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
        if (on is null && dot < 0) return ReadForClip(call, node, argument);

        call.target = dot < 0 ? FindBeside(on!, call.method) : FindNearest(name[..dot], node, on);
        if (call.target is not null) return FindMethod(call, [call.target.GetType()], node, argument, on) ? call : null;
        if (dot < 0) mistakes.Add(node, $"nothing on {on!.Path} answers to {name}");
        return null;
    }

    /// <summary>
    /// Checks a clip's call against all classes that may receive calls from clips, since a clip does not know its animator. If there are
    /// no such classes, nothing can be checked.
    /// </summary>
    private Call? ReadForClip(Call call, ContentNode node, ContentNode? argument) =>
        _clipListeners.Value.Length == 0 || FindMethod(call, _clipListeners.Value, node, argument, null) ? call : null;

    private static Component? FindBeside(ObjectOutline on, string method) =>
        on.Made.Components.FirstOrDefault(component => Handlers.Named(component.GetType(), method).Any());

    /// <summary>
    /// Returns the nearest component whose class has the given name. First the object and those below it are searched, then the same for
    /// each parent.
    /// </summary>
    private Component? FindNearest(string word, ContentNode node, ObjectOutline? on)
    {
        if (!ContentTypes.Components.TryGetValue(word, out var type))
        {
            mistakes.Add(node, $"no component is called {word}", word, ContentTypes.Components.Keys);
            return null;
        }
        var nearest = on?.FindNearest(other => other.Made.GetComponent(type) is not null).FirstOrDefault();
        if (nearest is null) mistakes.Add(node, $"there is no {word} near {on?.Path ?? "a data asset"}");
        return nearest?.Made.GetComponent(type);
    }

    private bool FindMethod(Call call, Type[] listeners, ContentNode node, ContentNode? argument, ObjectOutline? on)
    {
        var methods = listeners.SelectMany(type => Handlers.Named(type, call.method)).ToList();
        if (methods.Count == 0)
        {
            var known = listeners.SelectMany(Handlers.All).Select(method => method.Name);
            return Wrong(node, $"nothing answers to {call.method}" + Nearest.Hint(call.method, known));
        }
        if (argument is null)
        {
            if (methods.Exists(method => Handlers.Takes(method, null))) return true;
            return Wrong(node, $"{call.method} needs its `{methods[0].GetParameters()[0].Name}`");
        }
        var takers = methods.FindAll(method => method.GetParameters().Length == 1);
        if (takers.Count == 0) return Wrong(node, $"{call.method} takes no argument");
        var chosen = takers.Find(method => Fits(method, argument)) ?? takers[0];
        call.argument = reader.Read(chosen.GetParameters()[0].ParameterType, argument, on);
        return call.argument is not null;
    }

    /// <summary>
    /// Returns whether a method suits an argument. This decides between methods of the same name: a number needs a parameter of a
    /// primitive type, and a name needs any other type.
    /// </summary>
    private static bool Fits(MethodInfo method, ContentNode argument)
    {
        var isNumber = float.TryParse(argument.Text, CultureInfo.InvariantCulture, out _);
        return method.GetParameters()[0].ParameterType.IsPrimitive == isNumber;
    }

    private bool Wrong(ContentNode node, string problem)
    {
        mistakes.Add(node, problem);
        return false;
    }
}
