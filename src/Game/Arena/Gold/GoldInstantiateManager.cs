using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>
/// Drops gold where units die. The server makes and numbers the coins and says who got which;
/// clients show those that their player may take.
/// </summary>
public sealed class GoldInstantiateManager : NetworkBehaviour
{
    const float secondsBetweenCoins = 0.3f;

    /// <summary>Units leave coins behind.</summary>
    public bool IsActive { get; private set; } = true;

    // ---- set by the arena
    public int _goldForMinions = 2, _goldForHeroes = 4;
    public GoldPoolingController _goldPoolingController = null!;

    public Action<ObjectActor>? OnCollected;

    /// <summary>In a tutorial: a coin flies to the shop.</summary>
    public Action? CollectedGold;
    public Action<SceneObject>? CollectedGoldObject;
    public readonly List<GoldObject> tempListOfGoldForTutorial = [];

    int earnedByA, earnedByB;

    public static GoldInstantiateManager? instance => World.Only<GoldInstantiateManager>();

    /// <summary>All that a team has gathered.</summary>
    public int EarnedBy(GameVars.GameTeam team) => team == GameVars.GameTeam.TeamA ? earnedByA : earnedByB;

    // Who comes late hasn't seen the coins.
    protected override void WriteState(Packet state) => state.Write(earnedByA).Write(earnedByB);
    protected override void ReadState(Packet state, double sentAt) => (earnedByA, earnedByB) = (state.Read<int>(), state.Read<int>());

    public void SetGoldActive(bool active) => IsActive = active;
    public List<GoldObject> GetFirstFewGoldsFromPool(int count) => [.. tempListOfGoldForTutorial.Take(count)];

    /// <summary>What a dead unit leaves behind.</summary>
    public void InstantiateGolds(Vector3 actorDiePosition, GameVars.GameTeam gameTeam, GameVars.TypeOfActor typeOfActor, ObjectActor owner)
    {
        if (!IsActive)
            return;
        var coins = typeOfActor switch
        {
            GameVars.TypeOfActor.hero => _goldForHeroes,
            GameVars.TypeOfActor.npc => (owner.level - 1) * GameVars.GOLD_NPC_FOR_LEVEL, // it has gained a level by dying
            _ => _goldForMinions,
        };
        Run(Drop());

        IEnumerator<Wait> Drop()
        {
            for (; coins > 0; coins--)
            {
                InstantiateGoldFromPool(NearTo(actorDiePosition), gameTeam);
                yield return Wait.Seconds(secondsBetweenCoins);
            }
        }
    }

    public void InstantiateGoldCustom(Vector3 actorDiePosition, GameVars.GameTeam gameTeam)
    {
        if (IsActive)
            InstantiateGoldFromPool(NearTo(actorDiePosition), gameTeam);
    }

    public void InstantiateGoldFromPool(Vector3 position, GameVars.GameTeam gameTeam)
    {
        var coin = Show(position, gameTeam, GoldPoolingController.NextId(), TimeUtils.GetTime());
        coin.GoldObtainedOnServer += Count;
        if (NetworkUtils.IsServer)
        {
            View.Call(nameof(InstantiateGoldFromPoolClient), To.Others, position, gameTeam, coin.gold_id, coin.droppedAt);
            coin.GoldObtainedOnServer += NotifyClientForGoldReceived;
        }
        if (GameVars.TUTORIAL)
        {
            tempListOfGoldForTutorial.Add(coin);
            coin.OnStartCollection += () => CollectedGold?.Invoke();
            coin.OnStartCollectionObject += started => CollectedGoldObject?.Invoke(started);
        }
        if (OnCollected is not null)
            coin.CollectedByOwner += OnCollected;
    }

    void Count(int playerID, int gold, int coin)
    {
        if (GameVars.heroesList.Find(hero => hero.playerID == playerID) is { gameTeam: GameVars.GameTeam.TeamA })
            earnedByA += gold;
        else
            earnedByB += gold;
    }

    /// <summary>Somebody has come, and sees what lies there.</summary>
    public void TellStanding(Player newcomer)
    {
        foreach (var coin in _goldPoolingController.Lying)
            View.Call(nameof(InstantiateGoldFromPoolClient), newcomer, coin.Transform.Position, coin.Team, coin.gold_id, coin.droppedAt);
    }

    /// <summary>A player doesn't see coins that it can't take.</summary>
    [Remote(From.Server)]
    public void InstantiateGoldFromPoolClient(Vector3 position, GameVars.GameTeam gameTeam, int gold_id, float droppedAt)
    {
        if (gameTeam != GameVars.gameTeam)
            Show(position, gameTeam, gold_id, droppedAt);
    }

    [Remote(From.Server)]
    public void NotifyClientForGoldReceived(int playerID, int goldValue, int gold_id)
    {
        if (NetworkUtils.IsServer)
        {
            View.Call(nameof(NotifyClientForGoldReceived), To.Others, playerID, goldValue, gold_id);
            return;
        }
        var (hero, coin) = (GameVars.heroesList.Find(hero => hero.playerID == playerID), _goldPoolingController.InUse(gold_id));
        if (hero == null || !hero.isMyHero())
        {
            coin?.DestroyGold();
            return;
        }
        (hero._shop as ShopPlayer)?.goldEarned_Debug(goldValue, hero);
        coin?.AnimationGold(playerID);
    }

    GoldObject Show(Vector3 position, GameVars.GameTeam gameTeam, int id, float droppedAt)
    {
        var coin = _goldPoolingController.GetGoldObjectFromPool();
        (coin.gold_id, coin.droppedAt) = (id, droppedAt);
        coin.Transform.Jump(position);
        coin.SetGold(gameTeam);
        return coin;
    }

    static Vector3 NearTo(Vector3 centre) => new(centre.X + Chance.Range(-1f, 1f), 0, centre.Z + Chance.Range(-1f, 1f));
}
