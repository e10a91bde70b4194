using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// The draw after a match, for one player: claims his cards, decides their order, saves those he may have and hands them out one by one.
/// </summary>
public sealed class AfterGameCardsManager
{
    public enum PlayerState { noCards, waitingCards, recievedCards, leaver, error }
    public enum RequestState { empty, hasRequest, hasResponse }

    /// <summary>A claim that the backend has answered with an error.</summary>
    public sealed class MyJsonException(string message, Action? actionOnError = null) : Exception(message)
    {
        public Action? ActionOnError => actionOnError;
        public void DoActionOnError() => ActionOnError?.Invoke();
    }

    /// <summary>So many cards can be drawn from one claim.</summary>
    const int most = 6;

    /// <summary>Asks for the deck and saves cards. The lobby puts its own way to the backend here.</summary>
    public Action<string, Action<string>> Claim = (players, answer) =>
        PHPCommunicator.SendRequestGET("decks/claimfree", new() { ["players"] = players }, answer, (text, _) => Log.Error($"decks/claimfree: {text}"));
    public Action<string, Action<bool>> Save = (cards, isSaved) =>
        PHPCommunicator.SendRequest("cards/add", new() { ["playerCards"] = cards }, _ => isSaved(true), (_, _) => isSaved(false));

    public PlayerState state { get; set; }
    public RequestState requestState;
    public List<AfterGameCardObject> possibleCards = [], drawnCards = [], drawOrder = [];
    public GameVars.TypeOfHero lastPlayedHero;
    public int playerID;

    /// <summary>Draws still allowed.</summary>
    public int drawNumber;

    /// <summary>Progress of the adventure, as the claim told it.</summary>
    public int level, collected, toCollect;
    public Action<int>? stateCallback;
    public Action? testAction;

    public void SetPlayerID(int id) => playerID = id;
    public void SetHero(GameVars.TypeOfHero hero) => lastPlayedHero = hero;

    public void RequestCards(Action? taken)
    {
        testAction = taken;
        var player = new Json { ["userID"] = $"{playerID}", ["hero_name"] = lastPlayedHero.ToString() };
        Claim(new Json { ["players"] = Json.Array(player) }.ToString(), RecieveCards);
    }

    public void RecieveCards(string answer)
    {
        Log.Info($"RecieveCards: {answer}");
        state = PlayerState.waitingCards;
        possibleCards = [];
        drawOrder = [];
        drawnCards = [];
        try
        {
            Read(Json.Parse(answer));
        }
        catch (Exception error) when (error is MyJsonException or FormatException or ArgumentException)
        {
            Log.Error(error.Message);
            state = PlayerState.error;
            (error as MyJsonException)?.DoActionOnError();
            return;
        }
        while (drawOrder.Count < most && possibleCards.Count > 0)
        {
            var card = Chance.Pick(possibleCards);
            possibleCards.Remove(card);
            drawOrder.Add(card);
        }
        testAction?.Invoke();
    }

    /// <summary>Allows so many draws, and saves the cards that they will give.</summary>
    /// <param name="saved">Learns whether the backend has taken them: an extra one costs something.</param>
    public void SetDrawNumber(int count, bool isExtra, Action<bool>? saved = null)
    {
        drawNumber = count;
        drawnCards.AddRange(drawOrder.Take(count));
        var cards = Json.Array([.. drawnCards.Select(card => card.Record(isExtra, 0))]);
        drawnCards = [];
        var player = new Json { ["playerCards"] = new Json { ["userID"] = $"{playerID}", ["cards"] = cards } };
        Save(new Json { ["cards"] = Json.Array(player) }.ToString(), isSaved =>
        {
            if (state != PlayerState.error)
                state = PlayerState.recievedCards;
            SendState();
            saved?.Invoke(isSaved);
        });
    }

    /// <summary>Null when there is none left, or no more is allowed.</summary>
    public AfterGameCardObject? DrawCard()
    {
        if (drawOrder.Count == 0 || drawNumber < 1)
            return null;
        var card = drawOrder[0];
        drawOrder.RemoveAt(0);
        drawNumber--;
        return card;
    }

    public AfterGameCardObject? DrawExtra()
    {
        SetDrawNumber(1, true);
        return DrawCard();
    }

    /// <summary>An error stays one.</summary>
    public void SetPlayerStatus(PlayerState now)
    {
        if (state != PlayerState.error)
            state = now;
        SendState();
    }

    public void SendState()
    {
        if (requestState == RequestState.hasRequest)
            stateCallback?.Invoke(playerID);
    }

    public string GetAdventureProgress() => new Json
    {
        ["level"] = $"{level}",
        ["cards"] = $"{collected}",
        ["requiredCards"] = $"{toCollect}",
        ["hero_ID"] = lastPlayedHero.ToString(),
        ["cards_to_draw"] = $"{drawNumber}",
    }.ToString();

    /// <summary>Without a backend: the packed cards.</summary>
    public void TESTPANEL(Action? taken)
    {
        testAction = taken;
        RecieveCards(Resources.Text("testItems") ?? "");
    }

    void Read(Json answer)
    {
        if (answer.Has("error"))
            throw new MyJsonException(answer["error"].Text);
        var progress = answer[0]["adventure"][0];
        level = progress["level"].Int;
        collected = progress["cards"].Int;
        toCollect = progress["requiredCards"].Int;
        foreach (var card in answer[0]["cards"])
            possibleCards.Add(new(card));
    }
}
