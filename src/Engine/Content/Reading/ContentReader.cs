using System.Reflection;

namespace CornerOffice.Engine;

/// <summary>Turns the texts of content files into values. The type of the field decides what a text means.</summary>
internal sealed class ContentReader
{
    private readonly ContentLibrary _library;
    private readonly Mistakes _mistakes;
    private readonly ReferenceReader _references;
    private readonly CallReader _calls;

    public ContentReader(ContentLibrary library)
    {
        _library = library;
        _mistakes = library.Mistakes;
        _references = new(library);
        _calls = new(this, _mistakes);
    }

    /// <summary>
    /// Fills the authored fields of a component, an asset or a record. A field that the file doesn't set keeps its default. A required
    /// field whose default is null gets the object that has the field's name. The search for named objects begins at
    /// <paramref name="on"/>, which is null for data assets.
    /// </summary>
    public void Fill(object target, ContentNode node, ObjectOutline? on)
    {
        var type = ContentClass.Of(target.GetType());
        if (IsShortFormOf(type, node))
        {
            // The turn of a BonePose is a Vector3, but may be written as a single number. The number is X, the bend. Y and Z are 0.
            var isBend = node.Text is not null && type.ShortForm!.Type == typeof(Vector3);
            Set(target, type.ShortForm!, isBend ? node.With([node, node.With("0")]) : node, on);
            return;
        }
        if (target is ValueType && node.Items?.Count == type.Fields.Count)
        {
            // A small value such as a range may be a list of its fields in their order.
            for (var i = 0; i < type.Fields.Count; i++) Set(target, type.Fields.GetAt(i).Value, node.Items[i], on);
            return;
        }
        if (node.Map is null && !node.IsEmpty) _mistakes.Add(node, $"`{node}` should be the fields of {target.GetType().Name}");
        foreach (var (key, value) in node.Map ?? [])
        {
            if (!type.Fields.TryGetValue(key, out var field))
                _mistakes.Add(value, $"{target.GetType().Name} has no `{key}`", key, type.Fields.Keys);
            else if (value.IsEmpty) _mistakes.Add(value, $"`{key}` is empty: write a value or leave it out; a colour has no #");
            else Set(target, field, value, on);
        }
        foreach (var field in type.References)
        {
            if (node[field.Key] is not null || field.Info.GetValue(target) is not null) continue;
            field.Info.SetValue(target, _references.FindByFieldName(field, node, on));
        }
    }

    /// <summary>
    /// Returns a value of the type, or null after a mistake. Parts of the present value that the file does not set stay as they are.
    /// </summary>
    public object? Read(Type type, ContentNode node, ObjectOutline? on, object? present = null)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (SimpleValues.Knows(type)) return ReadSimple(type, node, present);
        if (type == typeof(Call)) return _calls.Read(node, on);
        if (typeof(DataAsset).IsAssignableFrom(type)) return ReadAsset(type, node);
        if (ReferenceReader.IsObject(type)) return _references.Find(type, node, on);
        if (type.IsArray) return ReadArray(type.GetElementType()!, node, on);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Lazy<>)) return ReadLater(type, node, on);
        if (ValueCopies.ArgumentsOf(typeof(IDictionary<,>), type) is [var key, var value]) return ReadMap(type, key, value, node, on);
        if (ValueCopies.ArgumentsOf(typeof(ICollection<>), type) is [var item]) return ReadCollection(type, item, node, on);
        return ReadRecord(type, node, on, present);
    }

    private void Set(object target, ContentField field, ContentNode node, ObjectOutline? on)
    {
        if (node.IsNull)
        {
            if (field.CanBeNull) field.Info.SetValue(target, null);
            return;
        }
        var value = field.IsForPlayers
            ? ReadKeys(field.Type, node)
            : Read(field.Type, node, field.IsTemplate ? null : on, field.Info.GetValue(target));
        if (value is not null) field.Info.SetValue(target, value);
    }

    private object? ReadSimple(Type type, ContentNode node, object? present)
    {
        if (SimpleValues.Read(type, node) is { } value) return value;
        if (present is not null && SimpleValues.ReadAxes(present, node) is { } changed) return changed;
        _mistakes.Add(node, $"`{node}` should be {SimpleValues.ExpectedFor(type)}");
        return null;
    }

    /// <summary>Returns the key, or the keys, of texts for players.</summary>
    private object? ReadKeys(Type type, ContentNode node)
    {
        if (type == typeof(string)) return _library.Texts.KeyOf(node);
        var keys = node.AsList.Select(_library.Texts.KeyOf).OfType<string>();
        return type == typeof(List<string>) ? keys.ToList() : keys.ToArray();
    }

    /// <summary>
    /// Returns the asset that the file names. If the file gives values instead of a name, returns a new asset with these values.
    /// </summary>
    private DataAsset? ReadAsset(Type type, ContentNode node) =>
        node.Text is null || node.IsEmpty ? _library.MakeAsset(type, node) : _library.FindAsset(type, node);

    /// <summary>
    /// Returns a <see cref="Lazy{T}"/> that reads its value when it is first needed. Its field needs a <see cref="TemplateAttribute"/>,
    /// or copies of the object would lack the value.
    /// </summary>
    private object ReadLater(Type type, ContentNode node, ObjectOutline? on)
    {
        var method = GetType().GetMethod(nameof(Postpone), BindingFlags.Instance | BindingFlags.NonPublic)!;
        return method.MakeGenericMethod(type.GetGenericArguments()).Invoke(this, [node, on])!;
    }

    private Lazy<T> Postpone<T>(ContentNode node, ObjectOutline? on) => new(() => _library.Complete(() => (T)Read(typeof(T), node, on)!));

    private Array ReadArray(Type type, ContentNode node, ObjectOutline? on)
    {
        var items = ReadItems(type, node, on);
        var array = Array.CreateInstance(type, items.Count);
        for (var i = 0; i < items.Count; i++) array.SetValue(items[i], i);
        return array;
    }

    private object ReadCollection(Type type, Type itemType, ContentNode node, ObjectOutline? on)
    {
        var collection = Activator.CreateInstance(type)!;
        var add = type.GetMethod("Add", [itemType])!;
        foreach (var item in ReadItems(itemType, node, on)) add.Invoke(collection, [item]);
        return collection;
    }

    private List<object> ReadItems(Type type, ContentNode node, ObjectOutline? on)
    {
        var items = new List<object>();
        var isOnePoint = type == typeof(Vector2) && node.Items is [{ Text: not null }, ..];
        foreach (var item in isOnePoint ? [node] : node.AsList)
        {
            // A name can stand for a row of equal objects. Then all of them are added.
            if (ReferenceReader.IsObject(type)) items.AddRange(_references.FindAll(type, item, on));
            else if (Read(type, item, on) is { } value) items.Add(value);
        }
        return items;
    }

    private object ReadMap(Type type, Type keyType, Type valueType, ContentNode node, ObjectOutline? on)
    {
        var map = (IDictionary)Activator.CreateInstance(type)!;
        if (node.Map is null) _mistakes.Add(node, $"`{node}` should be a map");
        foreach (var (word, valueNode) in node.Map ?? [])
        {
            if (Read(keyType, valueNode.With(word), on) is not { } key || Read(valueType, valueNode, on) is not { } value) continue;
            if (map.Contains(key)) _mistakes.Add(valueNode, $"{word} stands twice");
            else map.Add(key, value);
        }
        return map;
    }

    private object? ReadRecord(Type type, ContentNode node, ObjectOutline? on, object? present)
    {
        if (present is null && !type.IsValueType && (type.IsAbstract || type.GetConstructor(Type.EmptyTypes) is null))
        {
            _mistakes.Add(node, $"a {type.Name} cannot be written in content");
            return null;
        }
        var record = present ?? Activator.CreateInstance(type)!;
        if (ContentClass.Of(type).Kind is { } kind && KindOf(kind.Type, node) is { } name)
        {
            kind.Info.SetValue(record, Enum.Parse(kind.Type, name));
            node = node.Map?[name] ?? node.With("");
        }
        Fill(record, node, on);
        return record;
    }

    /// <summary>
    /// Returns the kind with which a record begins, such as <c>speechBubble</c> in <c>speechBubble: { … }</c>. The kind may also stand
    /// alone. Returns null if there is none.
    /// </summary>
    private static string? KindOf(Type kinds, ContentNode node)
    {
        var name = node.Text ?? (node.Map is { Count: 1 } ? node.Map.GetAt(0).Key : null);
        return name is not null && Enum.IsDefined(kinds, name) ? name : null;
    }

    private static bool IsShortFormOf(ContentClass type, ContentNode node)
    {
        if (type.ShortForm is null || node.IsEmpty) return false;
        if (node.Map is null) return true;
        return typeof(IDictionary).IsAssignableFrom(type.ShortForm.Type) && !node.Map.Keys.Any(type.Fields.ContainsKey);
    }
}
