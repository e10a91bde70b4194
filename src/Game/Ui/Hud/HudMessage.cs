using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A line that flies in, stays as long as it is told to, and leaves. The next one waits for it, or takes its place.</summary>
public sealed class HudMessage : Label
{
    const float flight = 0.35f;

    readonly List<(string Text, float Hold)> stackMessage = [];
    readonly Vector2 place;
    readonly TextShowWithSize? swelling;
    Movement? flying;

    public HudMessage(TextStyle style, Vector2 place)
    {
        this.place = place;
        (Style, Align, Along, PassesPointer) = (style, Align.Centre, Align.Centre, true);
        Dock = Dock.TopCentre;
        Position = place;
        Width = 760;
        HasTags = false; // players' names are among them
    }

    public bool isRunning { get; private set; }

    /// <summary>A new text replaces the one on the screen.</summary>
    public bool ReplacesOld { get; init; }

    /// <summary>A wave runs through its letters when it comes.</summary>
    public bool Swells
    {
        init => swelling = value ? Add(new TextShowWithSize { realFontSize = (int)Style.Size, maxFontSize = (int)(Style.Size * 1.16f) }) : null;
    }

    /// <summary>What stands in its place now and then; it comes below that.</summary>
    public Element[] Above { get; set; } = [];

    /// <param name="immediate">Goes ahead of those that wait, not of the one on the screen.</param>
    public void DisplayMessage(string text, float holdForSeconds, bool immediate = false)
    {
        stackMessage.Insert(immediate ? 0 : stackMessage.Count, (text, holdForSeconds));
        if (isRunning && !ReplacesOld)
            return;
        flying?.Stop();
        Next();
    }

    void Next()
    {
        isRunning = stackMessage.Count > 0;
        Text = isRunning ? stackMessage[0].Text : "";
        if (!isRunning)
            return;
        swelling?.SetMessageAndPlay(Text);
        var hold = stackMessage[0].Hold;
        stackMessage.RemoveAt(0);
        flying = this.Animate(flight, t => (Position, Alpha) = (Goal + new Vector2(0, 40 * (1 - t)), t), Ease.Overshoot, Hold);

        // It makes room for what comes meanwhile, and doesn't jump back.
        void Hold() => flying = this.Animate(hold, _ => (Position, Alpha) = (Vector2.Min(Position, Goal), 1), done: Leave);
        void Leave() => flying = this.Animate(flight, t => Alpha = 1 - t, done: Next);
    }

    Vector2 Goal => Array.Find(Above, element => element.IsActive) is { } other ? other.Position - new Vector2(0, other.Size.Y + Theme.GapSmall) : place;
}
