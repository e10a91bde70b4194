using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>Where a player is, as far as it matters to those who want something of him.</summary>
public enum Whereabouts
{
    Town,

    /// <summary>He chooses a hero, sits in a room, waits for a match, fights, learns or watches.</summary>
    Busy,

    /// <summary>His match is over, and he looks at what it has brought.</summary>
    Result,
}

/// <summary>Who rings. Who comes first here is heard first.</summary>
public enum Visitor
{
    /// <summary>His account is being played somewhere else.</summary>
    Account,
    WayBack, Cup, Pair, Friend, News
}

/// <summary>
/// All that comes from outside and wants the player's eye rings here. Nothing that can wait lies over a fight, and nothing is dropped:
/// whatever he hasn't answered when its scene ends comes up again in the next one that has room for it.
/// </summary>
public sealed class Doorbell : Component
{
    public enum Door { Open, Later, Busy }

    /// <summary>Somebody who waits to be heard.</summary>
    public sealed class Ring
    {
        public required Visitor From { get; init; }
        public required string Title { get; init; }
        public required string Text { get; init; }

        /// <summary>The text as it has become when his turn comes.</summary>
        internal Func<string>? Now { get; init; }
        internal Action<bool>? Answered { get; init; }

        /// <summary>Keys of what the two buttons say; null for yes and no.</summary>
        internal (string Yes, string No)? Buttons { get; init; }
        internal bool IsQuestion { get; init; }
        internal SoundType? Sound { get; init; }

        /// <summary>Whether there is still something to say when his turn comes.</summary>
        internal Func<bool> Holds { get; init; } = () => true;
        internal MessageBox.Message? Box { get; set; }

        internal bool Says(Ring other) => (From, Title, Text) == (other.From, other.Title, other.Text);
    }

    readonly List<Ring> waiting = [];

    /// <summary>What the player has been looking forward to. As long as it is seen, whoever waits during a fight waits here too.</summary>
    public Element? Moment { private get; set; }

    public static Doorbell? Instance => World.Only<Doorbell>().OrNull();

    /// <summary>What happens to each, wherever the player is.</summary>
    public static Door For(Visitor from, Whereabouts at) => (from, at) switch
    {
        (Visitor.Account or Visitor.Cup, _) or (_, Whereabouts.Town) => Door.Open,
        (Visitor.Pair, _) => Door.Busy,
        _ => Door.Later,
    };

    static Whereabouts At => ClientNetworkManagerNew.Instance.OrNull()?.At ?? Whereabouts.Town;

    internal Ring Take(Ring ring)
    {
        End(waiting.Find(one => one.Says(ring))); // it has come again, and nobody needs to read it twice
        waiting.Insert(waiting.FindLastIndex(one => one.From <= ring.From) + 1, ring);
        Answer();
        return ring;
    }

    /// <summary>Something to read, as soon as he has time for it.</summary>
    /// <param name="text">Key of the text; so is the title.</param>
    public void Tell(string text, string title = "") => TellWords(Localization.Localize(text), title == "" ? "" : Localization.Localize(title));

    /// <param name="text">As it will be read.</param>
    internal void TellWords(string text, string title = "")
    {
        var news = new Ring { From = Visitor.News, Title = title, Text = text };
        if (!waiting.Exists(one => one.Says(news)))
            Take(news);
    }

    /// <summary>Whoever has rung has gone again.</summary>
    /// <returns>Whether he was still waiting.</returns>
    internal bool End(Ring? ring)
    {
        if (ring is null || !waiting.Remove(ring))
            return false;
        MessageBox.TakeBack(ring.Box);
        return true;
    }

    protected override void Step()
    {
        base.Step();
        if (waiting.Count > 0)
            Answer();
    }

    /// <summary>One at a time, and none over another box.</summary>
    void Answer()
    {
        if (waiting.Exists(ring => ring.Box is { IsOver: false }) || MessageBox.instance.OrNull() is not { IsActive: false })
            return;
        waiting.RemoveAll(ring => !ring.Holds());
        var at = Moment.OrNull() is { IsSeen: true } || !LoadingScreenController.IsOver ? Whereabouts.Busy : At; // nor before the town is seen
        if (waiting.Find(ring => For(ring.From, at) == Door.Open) is not { } next)
            return;
        if (next.Sound is { } sound)
            SoundManager.PlaySound(sound);
        next.Box = MessageBox.Show(new()
        {
            Kind = next.IsQuestion ? MessageBox.Type.Answer : MessageBox.Type.Info, Title = next.Title, Text = next.Now?.Invoke() ?? next.Text, Buttons = next.Buttons,
            PopsUpAloud = next.Sound is null, Answered = answer =>
            {
                waiting.Remove(next);
                next.Answered?.Invoke(answer);
            },
        });
    }
}
