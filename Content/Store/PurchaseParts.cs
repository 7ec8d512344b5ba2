namespace Content.Store;
