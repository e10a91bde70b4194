namespace Ruckus.Services;

/// <summary>The tables of the store. One that is in use gets no further columns: what is new stands in its record, or in a table of its own.</summary>
static class Tables
{
    /// <summary>"numbered" stands for the engine's own way to number rows. Times are seconds since 1970.</summary>
    public const string Statements = """
        create table if not exists accounts (id numbered, device text unique, version integer not null, record text not null);
        create table if not exists people (account integer primary key, name text not null, avatar text not null, country text not null, clan text not null,
            league_points integer not null, league integer not null, xp integer not null, last_played bigint not null,
            gold integer not null, silver integer not null, bronze integer not null, run integer not null, wins integer not null, reached bigint not null);
        create index if not exists people_by_points on people (league_points, account);
        create index if not exists people_by_country on people (country, league_points, account);
        create index if not exists people_by_wins on people (run, wins desc, reached, account);
        create table if not exists clans (name text primary key, record text not null);
        create table if not exists clan_lines (id numbered, clan text not null, account integer not null, written bigint not null, content text not null);
        create index if not exists clan_lines_of on clan_lines (clan, id);
        create index if not exists clan_lines_by on clan_lines (account);
        create table if not exists runs (run integer primary key, record text not null);
        create table if not exists brackets (region text primary key, record text not null);
        create table if not exists names (name text primary key, account integer not null);
        create table if not exists tokens (hash text primary key, account integer not null, used bigint not null);
        create index if not exists tokens_of on tokens (account);
        create table if not exists origins (account integer primary key, place text not null);
        create table if not exists matches (id numbered, instance text not null unique, token text not null unique, opened bigint not null, is_open integer not null, record text not null, answer text);
        create table if not exists letters (id numbered, account integer not null, kind text not null, written bigint not null, content text not null);
        create index if not exists letters_by on letters (account);
        create index if not exists open_matches on matches (is_open);
        drop index if exists accounts_by_points;
        """;
}
