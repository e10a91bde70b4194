namespace Ruckus.Game;

/// <summary>How far a player is on his way through a room. He only goes on.</summary>
public enum Stage
{
    Comes, Sits, Fights, Decided,

    /// <summary>He was sent out, or is asked whether he wants to go back: all has been said.</summary>
    Out
}

/// <summary>What parts him from a room against his will.</summary>
public enum Loss
{
    Closed, Silence,

    /// <summary>The room is no more: the lobby says so, or its machine does.</summary>
    Over
}

/// <summary>What a player reads who is parted from his room.</summary>
public static class Parting
{
    /// <summary>He isn't told, but asked: his hero fights on.</summary>
    internal const string Question = "return_question";

    /// <summary>The key of a text, or nothing. After the fight nothing takes him out of his victory.</summary>
    public static string For(Stage at, Loss loss, bool watches) => (at, loss) switch
    {
        (Stage.Decided or Stage.Out, _) => "",
        (_, not Loss.Silence) when watches => "return_late",
        (Stage.Comes, _) when !watches => MatchRoom.IsGone,
        (Stage.Fights, not Loss.Over) when !watches => Question,
        _ => "room_lost",
    };
}
