namespace Ruckus.Game;

/// <summary>Two things that belong together and may change. Each pair is equal only to itself.</summary>
public class Tuple<T1, T2>(T1 item1, T2 item2)
{
    public Tuple(STuple<T1, T2> other) : this(other.Item1, other.Item2) { }

    public T1 Item1 { get; set; } = item1;
    public T2 Item2 { get; set; } = item2;
}

/// <summary>The same, fixed.</summary>
public sealed class STuple<T1, T2>(T1 item1, T2 item2)
{
    public STuple(Tuple<T1, T2> other) : this(other.Item1, other.Item2) { }

    public T1 Item1 { get; } = item1;
    public T2 Item2 { get; } = item2;
}

/// <summary>Two of a kind, one of them current.</summary>
public sealed class TupleSwitcher<T>(T item1, T item2) : Tuple<T, T>(item1, item2)
{
    bool isSecond;

    public T GetCurrentItem => isSecond ? Item2 : Item1;
    public void ForceSwitch() => isSecond = !isSecond;

    public T Switch()
    {
        ForceSwitch();
        return GetCurrentItem;
    }
}
