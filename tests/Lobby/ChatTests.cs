using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

/// <summary>What people in town read of each other: everybody the same, in one order, and nothing that hurts.</summary>
public class ChatTests : InWorld
{
    static string[] Lines(Peer client) => [.. Town.Told(client).Split('\n').Where(line => line.StartsWith("globalChat"))];

    static void Say(Peer client, string line, string tab = "Global") =>
        client.Do(() => ClientEnd.Lobby.resendChatToAll(tab, "not his", line, 99, "Liar"));

    [Fact]
    public void Lines_arrive_once_and_in_order_also_after_a_lost_link()
    {
        var town = new Town();
        var (ann, ben) = (town.Client(1), town.Client(2));
        town.Run(1);
        Say(ann, "one");
        town.Run(1.2);
        var line = 1;
        void SayMore()
        {
            Say(ann, $"{++line}");
            town.Run(1.2);
        }
        foreach (var place in Enum.GetValues<LobbyPlayerInfo.Status>().Append(LobbyPlayerInfo.Status.Pregame).Select(status => (int)status))
        {
            ben.Do(() => ClientEnd.Lobby.receivePlayerStatus(0, (LobbyPlayerInfo.Status)place)); // not everywhere he has to be told
            SayMore();
        }
        var (said, heard) = (Lines(ann).Length, Lines(ben).Length);
        ben.Do(() => NetworkSettings.ChanceOfLoss = 1);
        for (var isLost = false; !isLost; isLost = town.Services.Ask(() => Town.Lobby.Find(2)!.Peer is null))
            SayMore();
        for (var more = 0; more < 3; more++)
            SayMore();
        ben.Do(() => NetworkSettings.ChanceOfLoss = 0);
        town.Run(15);
        Say(ben, "I am back");
        town.Run(1);
        Assert.Contains("lobby lost", Town.Told(ben));
        Assert.Equal(line + 1, Lines(ann).Length);
        Found.Nothing(Lines(ben).CountBy(one => one).Where(one => one.Value > 1).Select(one => $"After a lost link he reads a second time {one.Key}: what he wasn't told is counted as told"));
        Assert.Equal(Lines(ann)[said..], Lines(ben)[heard..]);
    }

    [Fact]
    public void Who_writes_too_fast_is_told_and_nobody_else_hears_it()
    {
        var town = new Town();
        var (ann, ben) = (town.Client(1), town.Client(2));
        town.Run(1);
        Say(ann, "first");
        Say(ann, "second");
        town.Run(1);
        Assert.Equal(["globalChat(Global, no_clan, first, 1, Player1)"], Lines(ben));
        Assert.Contains("globalChat(Global, no_clan, chat_too_fast, 0, )", Lines(ann));
    }

    [Fact]
    public void However_many_shout_others_are_heard_and_all_can_be_read()
    {
        var town = new Town();
        var (ann, shouters) = (town.Client(1), Enumerable.Range(2, 20).Select(id => town.Client(id)).ToList());
        town.Run(1);
        for (var second = 0; second < 12; second++)
        {
            shouters.ForEach(one => Say(one, "buy gold"));
            if (second == 5)
                Say(ann, "good evening");
            town.Run(1.1);
        }
        Assert.Contains("globalChat(Global, no_clan, good evening, 1, Player1)", Lines(ann));
        Assert.True(Lines(ann).Length is >= 20 and <= 30, $"20 people say the same for 12 seconds, and {Lines(ann).Length} lines are heard: each of them should be once, and no more than can be read. Does one player's line keep another one from saying it?");
        Assert.Contains(shouters, one => Lines(one).Contains("globalChat(Global, no_clan, chat_unheard, 0, )"));
    }

    [Theory]
    [InlineData("You are a BITCH, really", "You are a *****, really")]
    [InlineData("sale fils de pute !", "sale ************ !")]
    [InlineData("du Arschloch", "du *********")]
    [InlineData("spierdalaj!", "**********!")]
    [InlineData("vai, caralho", "vai, *******")]
    [InlineData("ну ты мудак", "ну ты *****")]
    [InlineData("ti si GOVNO", "ti si *****")]
    [InlineData("eres un gilipollas", "eres un **********")]
    [InlineData("classic shiitake, en retard, dva puta", "classic shiitake, en retard, dva puta")]
    [InlineData("Who picked cop? Epicka karta, kurczak! Merdevine, salopette", "Who picked cop? Epicka karta, kurczak! Merdevine, salopette")]
    [InlineData("Upotrijebi hljeb! Schlamperei, merdać, не пичкай", "Upotrijebi hljeb! Schlamperei, merdać, не пичкай")]
    [InlineData("PICKA, u picku, picko_77, kurcina", "*****, u *****, *****_77, ****ina")]
    [InlineData("a\nb\r\n\n\nc\u202Ed", "a b cd")]
    [InlineData("Z\u0301\u0302\u0303\u0304\u0305\u0306algo", "Z\u0301\u0302algo")]
    public void A_line_hurts_nobody_and_stays_in_its_place(string typed, string read) => Assert.Equal(read, RestrictParameters.Spoken(typed, 200));

    /// <summary>What makes lines prettier would refuse a name, and its owner read that it holds a word that nobody should read.</summary>
    [Theory]
    [InlineData("Zoooooom")]
    [InlineData("THE KING")]
    [InlineData("xX  tony  Xx")]
    [InlineData("lol 1000000")]
    [InlineData("toys com")]
    [InlineData("Señor Ćevap ❤")]
    public void A_name_is_refused_only_for_what_is_masked(string name) => Assert.True(RestrictParameters.IsDecent(name),
        $"Nobody may be called \"{name}\", and no word of it is masked: names go by prepareString, and what is only about lines belongs into Spoken");
}
