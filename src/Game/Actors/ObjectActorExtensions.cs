namespace Ruckus.Game;

/// <summary>What kind of unit an actor is, and whether it may be attacked.</summary>
public static class ObjectActorExtensions
{
    extension(ObjectActor actor)
    {
        public bool IsHero() => actor.type == GameVars.TypeOfActor.hero;
        public bool IsMinion() => actor.type == GameVars.TypeOfActor.minion;
        public bool IsNpc() => actor.type == GameVars.TypeOfActor.npc;
        public bool IsNpcMiniMinion() => actor.type == GameVars.TypeOfActor.npc_MinionMini;
        public bool IsNpcMinionGrove() => actor.type == GameVars.TypeOfActor.npc_MinionGrove;
        public bool IsBuilding() => actor.type == GameVars.TypeOfActor.building;
        public bool IsPlant() => actor.type == GameVars.TypeOfActor.plant;
        public bool IsDetonator() => actor.type == GameVars.TypeOfActor.detonator;
        public bool IsMinionOrHero() => actor.IsHero() || actor.IsMinion();
        public bool IsMinionAny() => actor.IsMinion() || actor.IsNpcMiniMinion() || actor.IsNpcMinionGrove();
        public bool IsMinionOrNpcOrMiniOrGrove() => actor.IsMinionAny() || actor.IsNpc();
        public bool IsMinionOrHeroOrNpcOrMini() => actor.IsMinionOrNpcOrMiniOrGrove() || actor.IsHero();
        public bool IsHeroOrNpcOrBigBossOrDetonator() =>
            actor.IsHero() || actor.IsNpc() || actor.IsDetonator() || actor.typeCategory == GameVars.TypeOfCategory.miniBoss;

        /// <summary>The local player's own hero.</summary>
        public bool IsMe() => actor.IsHero() && actor.playerID == GameVars.playerID;
        public bool IsMimiTower() => actor.IsPlant() && actor.typeCategory == GameVars.TypeOfCategory.mimiTower;
        public bool IsTower() => actor.IsBuilding() && actor.typeCategory is GameVars.TypeOfCategory.towerBase
            or GameVars.TypeOfCategory.tower0 or GameVars.TypeOfCategory.tower1 or GameVars.TypeOfCategory.tower2 or GameVars.TypeOfCategory.tower3;
        public bool IsInhibitor() => actor.IsBuilding() && actor.typeCategory == GameVars.TypeOfCategory.inhibitor;
        public bool IsMainBase() => actor.IsBuilding() && actor.typeCategory == GameVars.TypeOfCategory.mainbase;
        public bool IsBigBoss() => actor.IsMinion() && actor.typeCategory == GameVars.TypeOfCategory.miniBoss;
        public bool IsAttackable() => actor is { dead: false, invisible: false, invulnerable: false } && actor.Object.Tag != "control point";

        /// <summary>Whom a player may send his hero after: also a hero whom nothing harms for a moment, as in a leap.</summary>
        public bool IsWorthPursuing() =>
            actor.IsAttackable() || actor is HeroInfo { dead: false, invisible: false, IsHeroOnGlider: false } && actor.IsHero();

        /// <summary>A creature between the lanes whom nobody fights.</summary>
        public bool IsAtPeace() => actor is HeroInfo { gameTeam: GameVars.GameTeam.TeamNeutral, attackTarget: null, listOfPotentialAssistants.Count: 0 };

        /// <summary>Invisibility does not protect from towers.</summary>
        public bool IsAttackableForTower() => actor is { dead: false, invulnerable: false };
    }
}
