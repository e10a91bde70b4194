/*
 * Compares a fixed list of requests and their fields with the request types the code has now, and
 * fails if a listed request or field is no longer there. The names come from ContractTests, which
 * supplies the types and the text that identifies each one, so both sides must spell a request
 * alike, verb included. Only names are compared, not the types of fields or what is done with
 * them. Taking a line out of the list ends the protection for that request, while additions to the
 * code pass without any change here.
 */
namespace Ruckus.Tests;

/// <summary>Programs and services of different age talk to each other: what has been sent once is understood for ever.</summary>
public class WireTests
{
    /// <summary>Requests and their fields, as they go over the wire. New ones needn't stand here before the first players have them.</summary>
    const string sent = """
        GET achievements: userID
        GET cards/get-items-equipped: userID heroID matchType
        GET cards/level: heroName type
        GET cards: userID itemType
        GET clan/leaderboard: type clanName
        GET clan/review: clanName
        GET clan: userID clanName
        GET friends/list: userID
        GET leaderboard/events/league:
        GET leaderboard/league:
        GET leaderboard: leaderboardType
        GET load-json-files:
        GET matching: userID
        GET notifications: userID
        GET plantsEquipped: userID matchType
        GET players/heroes: userID
        GET players/info: userID
        GET players/profile: userID
        GET players/rewards-list: userID
        GET players/search: nickname
        GET players/seat: userID
        GET requests:
        GET shop: userID
        GET sunday_smash/leaderboard:
        GET tournament/get: userID
        POST plantsEquipAction: plantID oldPlantID
        POST plantsUnlock: plantID
        POST plantsUnlockAll:
        POST plantsUpgrade: plantID
        POST achievements/claim: achievementName
        POST addMaxGridUnits: heroID
        POST adventure/deck/claim: type deckName
        POST cards/add: playerCards
        POST cards/equip: userID heroID itemIDs delete
        POST cards/remove-items-flag: userID itemID type
        POST cards/unequip: userID heroID itemID category
        POST cards/upgrade: userID itemID itemType type currencyType
        POST checkUpdate:
        POST claim/daily:
        POST clan/change-info: clanName newDescription
        POST clan/create: clanName
        POST daily-quests/claim: questID
        POST daily-quests/piggy-bank: type
        POST daily-quests/refresh:
        POST decks/claimfree: userID freedeck
        POST event/tournament/buy/bonus:
        POST event/tournament/buy/defeat: heroID
        POST event/tournament/buy/hero: heroID
        POST event/tournament/claim/hero: heroID rewardID
        POST event/tournament/claim: rewardID bonusReward
        POST formation/save: heroes hack bot buyCurrencyValue buyCurrencyType saleCurrencyValue saleCurrencyType buyHeroValue buyHeroCurencyID sellHeroValue sellHeroCurencyID
        POST fpsstats: stats
        POST friends/remove: removeUserID
        POST friends/request: fromUserID playerName toUserID
        POST index2.php changeClanMemberRole: memberRole ownerPlayerID memberPlayerID clanName
        POST index2.php feedback: answer1 answer2 answer3 answer3b answer4
        POST index2.php finishBuildingUpgrade: type level bonus upgrade_time
        POST index2.php finishNowBuildingUpgrade: type
        POST index2.php getClanChatMessageHistory: clan_ID
        POST index2.php getMyNotifications:
        POST index2.php getPayLeagueBack:
        POST index2.php getPlayerReview: player_ID
        POST index2.php joinClan: clanName
        POST index2.php leaveClan: memberPlayerID clanName
        POST index2.php payForLeague:
        POST index2.php upgradeBuildingRequest: building_type
        POST loginzqk: id deviceID type info version deviceModel country known
        POST match: battleStats systemInfos battleHistories numberOfPlayers startTime endTime matchType sendStatistics
        POST players/delete:
        POST players/experience/answer: answer skip
        POST players/free-hero: heroID
        POST players/hero-quests-buy: heroID
        POST players/rating/answer: answer
        POST players/rating/complain: answer star comment
        POST players/seen: news heroID
        POST players/set-avatar: avatarID
        POST players/set-player-info: avatarID gender nickname country
        POST players/single: battleStats systemInfos battleHistories numberOfPlayers startTime endTime matchType sendStatistics deal totalGames points opponentId opponentPoints
        POST players/tutorialProgress: userID tutorialProgress tutorialSkip tutorialPlayed
        POST players/tutorialVideoProgress: tutorialProgress
        POST removeNewPlayerItemsFlag: userID itemID type
        POST shop/purchase/booster: itemID
        POST shop/purchase/bundle: packageID
        POST shop/purchase/card: itemID dust_type currencyType
        POST shop/purchase/deck: deckID
        POST shop/purchase/glider: gliderID
        POST shop/purchase/gold: packageID
        POST shop/purchase/hero: heroID skinID currencyType
        POST shop/purchase/item-points: heroID
        POST shop/purchase/special: itemID
        POST twitchPlayUserLogin: userID
        POST upgradeHeropowers: userID itemID type
        POST upgradeLobbypowers: userID itemID type
        """;

    /// <summary>
    /// The check runs one way, from the list to the code. A renamed field therefore counts as gone,
    /// even if the new name carries the same value; the old name has to stay beside it.
    /// </summary>
    [Fact]
    public void Older_programs_are_understood()
    {
        // Maps the name of a request, such as "GET cards/level", to the names of its public
        // properties that have a setter. A property that can only be read doesn't count as a field
        // and would be reported. Names are compared with their case, so userId would not stand in
        // for userID. Two types with the same name make ToDictionary throw, which fails the test
        // before anything is compared.
        var known = ContractTests.Requests.ToDictionary(ContractTests.NameOf, type => type.GetProperties().Where(field => field.CanWrite).Select(field => field.Name).ToHashSet());
        // All text before the first colon is the name, so "POST index2.php joinClan: clanName"
        // gives the request "POST index2.php joinClan" and the field clanName. A line without a
        // colon would throw. The empty field appended to each line makes sure that a request
        // without fields, such as "GET requests:", is looked up as well; for a known request it is
        // never reported. An unknown request is reported once for each field and once more for the
        // empty one. The set of fields is only touched when the lookup has succeeded.
        var gone = from line in sent.Split('\n')
            let request = line[..line.IndexOf(':')]
            from field in line[(request.Length + 1)..].Split(' ', StringSplitOptions.RemoveEmptyEntries).Append("")
            where !known.TryGetValue(request, out var fields) || field != "" && !fields.Contains(field)
            select $"{request} {field}";
        // The query runs only here, as Assert.Empty goes through it. Whatever it yields shows up
        // in the failure: without nickname in the search for players, that would be "GET
        // players/search nickname".
        Assert.Empty(gone);
    }
}
