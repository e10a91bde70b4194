/*
 * Edits one line of text with a caret and a selection, for the one field that Typing holds as
 * focused. Focus or a press takes the focus through Take; after that letters and keys arrive in
 * the two Type methods. Edits go through Replace, which puts new text in place of the selection
 * and hands the result to Text, and that cuts it to Limit and tells Changed. Paint works out how
 * far the text is scrolled, and At relies on that value to turn a pointer's position into a place
 * in the text.
 */
using System.Numerics;

namespace Ruckus.Engine;

/// <summary>A line of text that the player types.</summary>
public class InputField : Control
{
    readonly Lettering lettering = new();
    string text = "";
    /// <summary>
    /// Places between characters, from 0 to the text's length. The selection lies between the two,
    /// in either order; equal means nothing is selected.
    /// </summary>
    int caret, anchor;
    float scrolled, blink;
    /// <summary>
    /// The text as it was when the focus came, which Escape puts back.
    /// </summary>
    string before = "";

    public InputField() => Padding = (14, 10);

    /// <summary>Setting it tells <see cref="Changed"/> when it changes.</summary>
    public string Text
    {
        get => text;
        set
        {
            if (text == (value ?? ""))
                return;
            SetQuietly(value ?? "");
            Tell(Changed, text);
        }
    }

    /// <summary>Shown while nothing is typed.</summary>
    public string Hint { get; set; } = "";
    public string? HintKey { get; set; }

    /// <summary>The hint is for whoever writes, so it stays until the first letter.</summary>
    public bool KeepsHint { get; init; }

    /// <summary>Where letters are commands as well, nobody leaves it by accident.</summary>
    public bool KeepsTab { get; init; }

    public int Limit { get; set; } = 200;

    /// <summary>Shows dots instead of letters.</summary>
    public bool IsSecret { get; set; }

    public TextStyle Style { get; set; } = Theme.Typed;
    public Action<string>? Changed { get; set; }

    /// <summary>The player pressed Enter or went elsewhere.</summary>
    public Action<string>? Ended { get; set; }

    /// <summary>The player pressed Enter, so he means it.</summary>
    public Action<string>? Submitted { get; set; }

    public bool HasFocus => ReferenceEquals(Typing.Field, this);

    public void Focus()
    {
        if (!IsReady)
            return;
        // Has to come before the selection is set and the field is woken, since both are meant for
        // a field that has the focus.
        Take();
        (anchor, caret) = (0, text.Length);
        Motion.Enliven(this);
    }

    void Take()
    {
        // A press in a field that already has the focus must not overwrite what Escape returns to,
        // so this is asked before Typing changes hands.
        if (!HasFocus)
            before = text;
        Typing.Give(this);
    }

    public void Leave()
    {
        if (HasFocus)
            Typing.Give(null);
    }

    public void SetQuietly(string text)
    {
        // Changed isn't told. The caret and anchor are pulled back into the new text, because
        // Paint and Replace use them as indices without a check.
        this.text = Cut(text, Limit);
        (caret, anchor) = (Math.Min(caret, this.text.Length), Math.Min(anchor, this.text.Length));
    }

    internal void Lost()
    {
        // Drops the selection but leaves the caret where it was.
        anchor = caret;
        Tell(Ended, text);
    }

    /// <summary>To the next field, round and round. The only one is left, unless it keeps the key.</summary>
    void GoOn(bool back)
    {
        InputField[] fields = [.. Canvas!.Below<InputField>().Where(field => field.IsSeen && field.IsReady)];
        // Going back adds the count less one instead of subtracting, so the index can't fall below
        // 0: of three fields, the first goes to (0 + 2) % 3 = 2, the last.
        var next = fields[(Array.IndexOf(fields, this) + (back ? fields.Length - 1 : 1)) % fields.Length];
        if (next != this)
            next.Focus();
        else if (!KeepsTab)
            Leave();
    }

    // ---- typing

    /// <summary>Puts in what it takes of a text, in place of what is selected.</summary>
    internal void Type(string letters)
    {
        // Pasted text comes through here as well, so line breaks vanish: "a", a break and "b"
        // become "ab". If nothing is left, the selection stays.
        letters = string.Concat(letters.Where(letter => !char.IsControl(letter)));
        if (letters != "")
            Replace(letters);
    }

    internal void Type(TextKey key, bool selects, bool byWord)
    {
        var (from, to) = Selection;
        switch (key)
        {
            case TextKey.Enter:
                // Left before Submitted is told, so that a handler can focus this field again
                // without losing it at once.
                Leave();
                Tell(Submitted, text);
                break;
            case TextKey.Tab:
                GoOn(back: selects);
                break;
            case TextKey.Escape:
                Text = before;
                Leave();
                break;
            case TextKey.Left:
                // A selection without the selecting key collapses to its near edge: with 2 to 5
                // selected, Left goes to 2 and Right to 5, by word or not.
                Go(from < to && !selects ? from : byWord ? WordStart(caret) : Before(caret), selects);
                break;
            case TextKey.Right:
                Go(from < to && !selects ? to : byWord ? WordEnd(caret) : After(caret), selects);
                break;
            case TextKey.Home:
                Go(0, selects);
                break;
            case TextKey.End:
                Go(text.Length, selects);
                break;
            case TextKey.Backspace:
                // With nothing selected, the piece to delete is selected first and Replace removes
                // it. At the start of the text that piece is empty and nothing changes.
                if (from == to)
                    anchor = byWord ? WordStart(caret) : Before(caret);
                Replace("");
                break;
            case TextKey.Delete:
                if (from == to)
                    anchor = byWord ? WordEnd(caret) : After(caret);
                Replace("");
                break;
            case TextKey.SelectAll:
                (anchor, caret) = (0, text.Length);
                break;
            // In a secret field neither key does anything, so the hidden text doesn't reach the
            // clipboard.
            case TextKey.Copy or TextKey.Cut when from < to && !IsSecret:
                Typing.WriteClipboard(text[from..to]);
                if (key == TextKey.Cut)
                    Replace("");
                break;
            case TextKey.Paste:
                Type(Typing.ReadClipboard());
                break;
        }
        blink = 0;
    }

    (int from, int to) Selection => (Math.Min(anchor, caret), Math.Max(anchor, caret));

    void Replace(string with)
    {
        var (from, to) = Selection;
        // What is selected makes room: with a limit of 200, 198 characters and 3 of them selected,
        // 5 may come in. A Limit lowered below the present length would give a negative number,
        // hence the 0.
        with = Cut(with, Math.Max(0, Limit - text.Length + to - from));
        // Set before Text, so that a handler of Changed already finds the caret behind the new
        // letters.
        caret = anchor = from + with.Length;
        blink = 0;
        Text = text[..from] + with + text[to..];
    }

    void Go(int to, bool selects)
    {
        caret = Math.Clamp(to, 0, text.Length);
        if (!selects)
            anchor = caret;
    }

    // Some signs, such as smileys, are two characters that only make sense together.
    int Before(int at) => Math.Max(0, at > 1 && char.IsLowSurrogate(text[at - 1]) ? at - 2 : at - 1);
    int After(int at) => Math.Min(text.Length, at < text.Length && char.IsHighSurrogate(text[at]) ? at + 2 : at + 1);
    /// <summary>
    /// Never ends on the first half of a pair: if the fifth character begins one, a cut to 5 keeps
    /// 4.
    /// </summary>
    static string Cut(string text, int most) =>
        text.Length <= most ? text : text[..(most > 0 && char.IsHighSurrogate(text[most - 1]) ? most - 1 : most)];

    /// <summary>
    /// Spaces first, then the word: in "one two " it goes from 8 to 4. WordEnd takes the word
    /// first, then the spaces, and so lands on the next word's start.
    /// </summary>
    int WordStart(int at)
    {
        while (at > 0 && text[at - 1] == ' ')
            at--;
        while (at > 0 && text[at - 1] != ' ')
            at--;
        return at;
    }

    int WordEnd(int at)
    {
        while (at < text.Length && text[at] != ' ')
            at++;
        while (at < text.Length && text[at] == ' ')
            at++;
        return at;
    }

    // ---- pointer

    internal override bool Hears(Heard what) => what is Heard.BeginDrag or Heard.Drag or Heard.EndDrag || base.Hears(what);

    internal override void Hear(Heard what, Pointer pointer)
    {
        base.Hear(what, pointer);
        if (!IsReady || pointer.Id < 0)
            return;
        if (what == Heard.Press)
        {
            Take();
            // A press puts both ends here; a drag then moves only the caret, and what lies between
            // is selected.
            caret = anchor = At(pointer.Position);
            blink = 0;
        }
        else if (what == Heard.Drag)
            caret = At(pointer.Position);
    }

    int At(Vector2 pixels)
    {
        var x = FromScreen(pixels).X - Inside.X + scrolled;
        var pens = Lettering.Pens(Shown, Style);
        var at = 0;
        // Steps past a letter while its middle lies left of the pointer. With letters 10 wide, 14
        // gives place 1 and 16 gives place 2. Dots stand one for each character, so the places fit
        // a secret text too.
        while (at < text.Length && (pens[at] + pens[After(at)]) / 2 < x)
            at = After(at);
        return at;
    }

    // ---- look

    string Shown => IsSecret ? new string('\u2022', text.Length) : text;

    private protected override Vector2 Measure(float room) => new(Math.Min(260, room), Style.Size * Style.LineHeight);

    internal override bool Live(float seconds)
    {
        blink += seconds;
        return base.Live(seconds) | HasFocus;
    }

    // A field doesn't give way like a key.
    internal override Matrix3x2? Bend => null;

    protected internal override void Paint(Brush brush)
    {
        var (area, inside) = (Area, Inside);
        brush.Surface(area, HasFocus ? Theme.FieldActive : Back ?? Theme.Field, Shade);
        // Two units wider than the inside on both sides, since the caret reaches 1 to either side
        // of its place and would be clipped at the edges.
        var cut = brush.Cut([new(inside.X - 2, area.Y), new(inside.X - 2, area.Y + area.Height),
            new(inside.X + inside.Width + 2, area.Y + area.Height), new(inside.X + inside.Width + 2, area.Y)]);

        var pens = Lettering.Pens(Shown, Style);
        var at = pens[caret];
        // Moves only as far as the caret needs. In a width of 200, a caret at 250 allows 50 to
        // 250, so 0 becomes 50; back at 30 it allows 0 to 30, so 50 becomes 30.
        scrolled = Math.Clamp(scrolled, Math.Max(0, at - inside.Width), at);
        var line = Style.Size * Style.LineHeight;
        var (left, top) = (inside.X - scrolled, inside.Centre.Y + line / 2);
        var (from, to) = Selection;
        // Painted before the text so that the letters stay on top.
        if (HasFocus && from < to)
            Block(pens[from], pens[to], Theme.Selection);
        if (text.Length > 0)
        {
            lettering.Set(Shown, Style, hasTags: false);
            brush.Text(lettering, new(left, top), Style, Style.Colour * Shade);
        }
        else if (!HasFocus || KeepsHint)
        {
            lettering.Set(Texts.Of(HintKey, Hint), Style, width: inside.Width, overflow: Overflow.Shorten);
            brush.Text(lettering, new(left, top), Style, Style.Colour.With(0.45f) * Shade);
        }
        // Seen for the first 0.55 of each second; typing and pressing set blink to 0, so the caret
        // shows at once.
        if (HasFocus && blink % 1 < 0.55f)
            Block(at - 1, at + 1, Style.Colour);
        brush.Release(cut);

        void Block(float from, float to, Colour colour) => brush.Polygon(
            [new(left + from, top - line), new(left + from, top), new(left + to, top), new(left + to, top - line)], colour);
    }
}
