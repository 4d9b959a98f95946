// This namespace is one level above the rest of the library, so that all of the game finds these tuples before those of .NET.
namespace CornerOffice;

/// <summary>Two values that belong together.</summary>
public struct Tuple<T1, T2>(T1 first, T2 second)
{
    private T1 _first = first;
    private T2 _second = second;

    public T1 First { readonly get => _first; set => _first = value; }
    public T2 Second { readonly get => _second; set => _second = value; }
    public T1 X { readonly get => _first; set => _first = value; }
    public T2 Y { readonly get => _second; set => _second = value; }
}

/// <summary>Three values that belong together.</summary>
public struct Tuple<T1, T2, T3>(T1 first, T2 second, T3 third)
{
    private T1 _first = first;
    private T2 _second = second;
    private T3 _third = third;

    public T1 First { readonly get => _first; set => _first = value; }
    public T2 Second { readonly get => _second; set => _second = value; }
    public T3 Third { readonly get => _third; set => _third = value; }
    public T1 X { readonly get => _first; set => _first = value; }
    public T2 Y { readonly get => _second; set => _second = value; }
    public T3 Z { readonly get => _third; set => _third = value; }
}

/// <summary>Four values that belong together.</summary>
public struct Tuple<T1, T2, T3, T4>(T1 first, T2 second, T3 third, T4 fourth)
{
    private T1 _first = first;
    private T2 _second = second;
    private T3 _third = third;
    private T4 _fourth = fourth;

    public T1 First { readonly get => _first; set => _first = value; }
    public T2 Second { readonly get => _second; set => _second = value; }
    public T3 Third { readonly get => _third; set => _third = value; }
    public T4 Fourth { readonly get => _fourth; set => _fourth = value; }
    public T1 X { readonly get => _first; set => _first = value; }
    public T2 Y { readonly get => _second; set => _second = value; }
    public T3 Z { readonly get => _third; set => _third = value; }
    public T4 W { readonly get => _fourth; set => _fourth = value; }
}
