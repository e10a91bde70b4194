namespace Ruckus.Engine;

/// <summary>A part of a canvas that can be switched off as a whole and drawn in an order of its own, as most panels are.</summary>
public class Pane : Element
{
    public Pane(string name = "") : base(name) { }
    private protected Pane(string name, bool rooted) : base(name, rooted) { }

    /// <summary>Drawn and reachable by the pointer. Hooks and routines go on while it is off.</summary>
    public bool IsOn { get; set => Change(ref field, value); } = true;

    /// <summary>Greater is nearer to the eye, across all canvases. Null draws the pane in its place among its siblings.</summary>
    public int? Order { get; set => Change(ref field, value); }

    /// <summary>Of the page that a part lies in, for what belongs to it and lies elsewhere: whatever comes up over the page then covers that too.</summary>
    public static int OrderAt(Element part)
    {
        for (var around = part; around is not null; around = around.Parent)
            if (around is Pane { Order: { } order })
                return order;
        return 0;
    }

    internal override bool IsInPlace => IsActive && IsOn && Order is null;

    static void Change<T>(ref T field, T value)
    {
        field = value;
        Stage.Forget();
    }
}
