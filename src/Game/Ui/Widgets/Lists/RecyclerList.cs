using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A long list that keeps a row for everything, but draws only those that can be seen and a few around them.</summary>
public sealed class RecyclerList : Scroll
{
    const int paddingElements = 2;

    readonly List<Element> listElements = [];
    readonly Element _grid;
    float deltaSize = 60;
    int firstElement;

    public RecyclerList()
    {
        Content = new Element { Height = 0, Padding = (2, 0, 20, 0) }.As(out _grid);
        Changed = OnScroll;
        Add(new WhenResized { Resized = Refit });
    }

    // ---- set with the list
    /// <summary>Rows that can be seen at once, in a window of the usual height.</summary>
    public int shownElements = 5;

    public bool inicalized { get; private set; }

    /// <summary>From one row to the next.</summary>
    public void SetupEelementSize(float size) => deltaSize = size;

    /// <summary>Makes a row for each of these, in place of those that were there. Whoever has scrolled stays where he is.</summary>
    public void Fill<T>(IEnumerable<T> data, Func<T, Element> template)
    {
        var at = _grid.Position.Y;
        ClearList();
        foreach (var one in data)
            AddElement(() => template(one));
        at = Math.Clamp(at, 0, Lowest);
        (firstElement, _grid.Position) = ((int)(at / deltaSize), new(0, at));
        DisableElements();
    }

    /// <param name="template">Makes the row.</param>
    public T AddElement<T>(Func<T> template) where T : Element
    {
        var row = _grid.Put(template());
        (row.Dock, row.Pivot) = (Dock.TopStrip, new(0.5f, 0.5f));
        row.Position = new(0, -deltaSize * (listElements.Count + 0.5f));
        listElements.Add(row);
        _grid.Height = deltaSize * listElements.Count;
        return row;
    }

    /// <summary>All rows are there: shows those that can be seen.</summary>
    public void DisableElements()
    {
        var lastElement = firstElement + shownElements + 2 * paddingElements;
        for (var i = 0; i < listElements.Count; i++)
            listElements[i].SetActive(i >= firstElement && i <= lastElement);
        inicalized = true;
    }

    /// <summary>Rows come into play at one end, and others leave it at the other, none before all of it is out of sight.</summary>
    public void OnScroll(Vector2 place)
    {
        if (inicalized)
            ShowFrom((int)(_grid.Position.Y / deltaSize));
    }

    void ShowFrom(int row)
    {
        row = Math.Clamp(row, 0, Math.Max(0, listElements.Count - 1));
        if (row == firstElement)
            return;
        firstElement = row;
        DisableElements();
    }

    /// <summary>Of a list that is filled anew nothing is left, neither its rows nor where it stood.</summary>
    public void ClearList()
    {
        inicalized = false;
        _grid.Clear();
        listElements.Clear();
        _grid.Height = 0;
        _grid.Position = default;
        firstElement = 0;
    }

    /// <summary>Scrolls until this row is at the top, or the last one at the bottom.</summary>
    public void positionContentAt(int index)
    {
        var at = Math.Clamp(deltaSize * index, 0, Lowest);
        ShowFrom((int)(at / deltaSize));
        _grid.Position = _grid.Position with { Y = at };
    }

    float Lowest => Math.Max(0, _grid.Height - Height);

    /// <summary>A higher window shows more rows.</summary>
    void Refit()
    {
        shownElements = Math.Max(shownElements, (int)MathF.Ceiling(Height / deltaSize));
        if (inicalized)
            DisableElements();
    }
}
